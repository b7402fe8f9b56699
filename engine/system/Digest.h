#pragma once

#include <string>
#include <string_view>

namespace engine {

// These return bytes; ToHex makes them readable.

std::string Md5(std::string_view bytes);   // 16 bytes
std::string Sha1(std::string_view bytes);  // 20 bytes

/// A signature that only those who know the secret can make: HMAC-SHA256, 32 bytes.
std::string Hmac(std::string_view secret, std::string_view bytes);

/// Takes equally long wherever they differ, so that nobody can find a secret bit by bit.
bool IsSameSecret(std::string_view given, std::string_view secret);

}  // namespace engine
