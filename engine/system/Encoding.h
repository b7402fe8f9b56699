#pragma once

#include <string>
#include <string_view>

namespace engine {

// Bytes are stored in strings.

/// Writes two digits for each byte, in lower case.
std::string ToHex(std::string_view bytes);
/// Anything but pairs of digits is an error.
std::string FromHex(std::string_view digits);

std::string ToBase64(std::string_view bytes);
/// A damaged text is an error.
std::string FromBase64(std::string_view text);

/// Writes a value so that it can stand in an address: all but letters, digits and "-._~" becomes "%20" and
/// the like.
std::string ToUrl(std::string_view value);

}  // namespace engine
