/*
 * Computes SHA-1 or MD5 digests; files pass through HashData like bytes in memory, so both come
 * out in upper case, and IsSame brings digests from elsewhere to that case before comparing.
 */
#include "game/boot/update/FileHashUtils.h"

#include "engine/data/Texts.h"
#include "engine/system/Digest.h"
#include "engine/system/Encoding.h"
#include "engine/system/SharedBytes.h"

using namespace engine;

Text FileHashUtils::HashFile(const Text& fileName, HashMethod hashMethod) {
    const auto data = SharedBytes::OfFile(fileName);
    return data ? HashData(data->View(), hashMethod) : "";
}

Text FileHashUtils::HashData(std::string_view data, HashMethod hashMethod) {
    return ToUpper(ToHex(hashMethod == HashMethod::MD5 ? Md5(data) : Sha1(data)));
}

bool FileHashUtils::IsSame(std::string_view hash, std::string_view other) {
    return ToUpper(hash) == ToUpper(other);
}
