#pragma once

#include <string>
#include <string_view>

namespace engine {

// Bytes are held in strings.

/// Lower case, two digits a byte.
std::string ToHex(std::string_view bytes);
/// An error for anything but pairs of digits.
std::string FromHex(std::string_view digits);

std::string ToBase64(std::string_view bytes);
/// An error for a damaged text.
std::string FromBase64(std::string_view text);

}  // namespace engine
