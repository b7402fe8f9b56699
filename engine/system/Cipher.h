#pragma once

#include <string>
#include <string_view>

namespace engine {

/// DES with chained blocks and the usual padding (PKCS#7); key and start are 8 bytes. Protects nothing from
/// anyone who wants to know: only stored files and peers that demand it are written so.
std::string EncryptDes(std::string_view bytes, std::string_view key, std::string_view start);
/// An error for damaged bytes or a wrong key.
std::string DecryptDes(std::string_view bytes, std::string_view key, std::string_view start);

}  // namespace engine
