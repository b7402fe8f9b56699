/*
 * Stores texts as DES output in upper-case hexadecimal digits. The text methods handle the digits
 * and leave the cipher to the byte methods, which share one way of fitting the key.
 */
#include "game/common/DESEncryption.h"

#include "engine/data/Texts.h"
#include "engine/system/Cipher.h"
#include "engine/system/Encoding.h"

using namespace engine;

namespace {

std::string KeyBytes(std::string_view key) {
    std::string bytes(key);
    // Short keys are filled up with the character 0 and long ones cut: "abc" becomes "abc00000".
    bytes.resize(8, '0');
    return bytes;
}

}  // namespace

Text DESEncryption::Encrypt(const Text& data, std::string_view key) {
    return data.IsEmpty() ? data : ToUpper(ToHex(EncryptBytes(data, key)));
}

Text DESEncryption::Decrypt(const Text& data, std::string_view key) {
    if (data.IsEmpty()) return data;
    // An odd last digit is dropped, since two digits make a byte.
    const std::string_view pairs(data.CStr(), data.Size() / 2 * 2);
    return DecryptBytes(FromHex(pairs), key);
}

std::string DESEncryption::EncryptBytes(std::string_view data, std::string_view key) {
    return EncryptDes(data, KeyBytes(key), KeyBytes(key));
}
std::string DESEncryption::DecryptBytes(std::string_view data, std::string_view key) {
    return DecryptDes(data, KeyBytes(key), KeyBytes(key));
}
