#pragma once

#include <string>
#include <string_view>

namespace engine {

// Bytes are held in strings.

std::string Md5(std::string_view bytes);   // 16 bytes
std::string Sha1(std::string_view bytes);  // 20 bytes

/// Lower case, two digits a byte.
std::string ToHex(std::string_view bytes);
/// An error for anything but pairs of digits.
std::string FromHex(std::string_view digits);

std::string ToBase64(std::string_view bytes);
/// An error for a damaged text.
std::string FromBase64(std::string_view text);

/// DES with chained blocks and the usual padding (PKCS#7); key and start are 8 bytes. Protects nothing from
/// anyone who wants to know: only stored files and peers that demand it are written so.
std::string EncryptDes(std::string_view bytes, std::string_view key, std::string_view start);
/// An error for damaged bytes or a wrong key.
std::string DecryptDes(std::string_view bytes, std::string_view key, std::string_view start);

}  // namespace engine
