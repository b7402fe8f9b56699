/*
 * Signs texts with a key kept in the service's folder, checks such signatures, and reads there how
 * the service is to answer.
 */
#include "localserver/platform/TestService.h"

#include "engine/core/Log.h"
#include "engine/system/Encoding.h"
#include "engine/system/Files.h"
#include "engine/system/Signature.h"

using namespace engine;

Text TestService::ChosenAnswer() const {
    const std::string path = _folder + "/settings.json";
    const auto settings = Files::Read(path);
    // The file is read at each call, so a changed answer holds from the next request on.
    return settings ? Json::ParseObject(*settings, path)["answer"].ToText() : Text();
}

// Base64 has no spaces, which TestGameService needs to split its vouchers.
Text TestService::Sign(const Text& text) const { return ToBase64(engine::Sign(text, Key())); }

bool TestService::HasSigned(const Text& text, const Text& signature) const {
    std::string bytes;
    return Contain([&] { bytes = FromBase64(signature); }) && IsSigned(text, bytes, PublicKeyOf(Key()));
}

/// The secret key, which is made when it is first needed.
std::string TestService::Key() const {
    const std::string path = _folder + "/key";
    // An existing key must stay: with a new one, HasSigned would reject what was signed before.
    if (!Files::Exists(path)) Files::WriteSecret(path, NewSigningKey());
    return Files::Read(path).value_or("");
}
