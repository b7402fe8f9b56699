/*
 * Keeps ids in memory for the run and in the preferences or the secret store for later runs. The
 * getters read through: first the copy in `_ids`, then the store, and the ids of device and
 * installation are made and stored when both have none. The player's id is different: it depends
 * on the current host, because its stored name goes through NameHere. A change of host must
 * therefore drop the copies in memory.
 */
#include "game/common/Identifys.h"

#include <algorithm>
#include <random>

#include "engine/core/Error.h"
#include "engine/data/Texts.h"
#include "engine/system/Digest.h"
#include "engine/system/Encoding.h"
#include "engine/system/Preferences.h"
#include "engine/system/System.h"

using namespace engine;

namespace {

constexpr const char* UserIdKey = "UserId";
constexpr const char* DeviceIdKey = "DeviceId";
constexpr const char* DeviceSecretKey = "DeviceSecret";
constexpr const char* InstallIdKey = "InstallId";
/// The digest of an id that many devices share, so that it identifies none of them.
constexpr const char* SpecialMd5 = "cd9e459ea708a948d5c2f5a6ca8838cf";

void Keep(const Text& key, const Text& id) {
    Preferences::SetText(key, id);
    Preferences::Save();
}

}  // namespace

Text Identifys::UserId() {
    if (_ids->user.IsEmpty()) _ids->user = Preferences::GetText(NameHere(UserIdKey), _ids->user);
    return _ids->user;
}

void Identifys::SetUserId(const Text& id) {
    // This comes first, so that a bad id throws before anything has changed.
    CheckUserId(id);
    _ids->user = id;
    // The public id is derived from the user's; PublicId would go on returning the old one if it
    // stayed.
    _ids->publicUser = {};
    if (!id.IsNone()) return Keep(NameHere(UserIdKey), id);
    Preferences::Delete(NameHere(UserIdKey));
    Preferences::Save();
}

/// Who comes for the first time has the same id as at home. The host may give him another one later.
void Identifys::VisitHost(const Text& host) {
    _ids->host = HostId(host);
    // The host is set before this, so the UserId call below misses the copy and reads the name
    // that belongs to the new host.
    _ids->user = _ids->publicUser = {};
    // The plain key holds the id from home, whatever the current host is. SetUserId then stores it
    // under the host's name.
    if (UserId().IsEmpty()) SetUserId(Preferences::GetText(UserIdKey));
}

Text Identifys::HostId(const Text& host) { return ToHex(Md5(host)); }

// At a host "UserId" becomes "UserId@" and the 32 hex digits of the host's digest.
Text Identifys::NameHere(const Text& name) { return _ids->host.IsNone() ? name : name + "@" + _ids->host; }

Text Identifys::PublicId(const Text& userId) { return ToHex(Sha1(userId.Str())); }

Text Identifys::PublicId() {
    if (_ids->publicUser.IsNone()) _ids->publicUser = PublicId(UserId());
    return _ids->publicUser;
}

Text Identifys::DeviceId() {
    Text& device = _ids->device;
    if (device.IsEmpty()) device = Preferences::GetText(DeviceIdKey, {});
    if (!device.IsNone()) return device;
    Text id = GetDeviceId ? GetDeviceId() : Text();
    if (id.IsEmpty()) id = System::DeviceId();
    id = Replace(id, "-", "");
    // The dashes are gone by now, and case does not count here. The shared id is neither kept nor
    // stored, so the next call asks the system again.
    if (ToLower(id) == SpecialMd5) return {};
    device = id;
    Keep(DeviceIdKey, id);
    if (SetDeviceId) SetDeviceId(id);
    return id;
}

Text Identifys::DeviceSecret() {
    Text& secret = _ids->secret;
    if (secret.IsNone()) secret = SecretStore::Get(DeviceSecretKey);
    if (secret.IsNone()) SecretStore::Set(DeviceSecretKey, secret = System::DeviceSecret());
    return secret;
}

Text Identifys::InstallId() {
    Text& install = _ids->install;
    if (install.IsNone()) install = Preferences::GetText(InstallIdKey, {});
    if (install.IsNone()) Keep(InstallIdKey, install = NewUuid());
    return install;
}

Text Identifys::NewUuid() {
    std::random_device random;
    std::string bytes(16, '\0');
    for (char& byte : bytes) byte = static_cast<char>(random());
    // These two bytes carry the version and the variant: 0xFF becomes 0x4F here and 0xBF below. So
    // digit 13 is a 4, and digit 17 is 8, 9, a or b.
    bytes[6] = static_cast<char>(0x40 | (bytes[6] & 0x0F));
    bytes[8] = static_cast<char>(0x80 | (bytes[8] & 0x3F));
    return ToHex(bytes);
}

// An empty text passes, since it has no character that could fail.
void Identifys::CheckUserId(const Text& id) {
    const auto isPlain = [](char letter) {
        return ('a' <= letter && letter <= 'z') || ('A' <= letter && letter <= 'Z') ||
               ('0' <= letter && letter <= '9') || letter == '-' || letter == '_';
    };
    if (!std::all_of(id.Str().begin(), id.Str().end(), isPlain))
        throw Error("this is no user id: " + id.Str());
}
