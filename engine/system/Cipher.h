#pragma once

#include <string>
#include <string_view>

namespace engine {

/// DES with chained blocks and the usual padding (PKCS#7); key and start are 8 bytes. It keeps no secrets:
/// anyone can break it. Use it only where existing files or other programs need it.
std::string EncryptDes(std::string_view bytes, std::string_view key, std::string_view start);
/// Damaged bytes and a wrong key are errors.
std::string DecryptDes(std::string_view bytes, std::string_view key, std::string_view start);

}  // namespace engine
