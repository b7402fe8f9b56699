#pragma once

#include <string>
#include <string_view>

namespace engine {

// These return bytes; ToHex makes them readable.

std::string Md5(std::string_view bytes);   // 16 bytes
std::string Sha1(std::string_view bytes);  // 20 bytes

/// Takes equally long wherever they differ, so that nobody can find a secret bit by bit.
bool IsSameSecret(std::string_view given, std::string_view secret);

}  // namespace engine
