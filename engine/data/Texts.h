#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Text.h"

namespace engine {

/// Without blanks, or other given characters, at both ends.
std::string_view Trim(std::string_view text, std::string_view characters = " \t\r\n");
/// "a,,b" has three pieces.
std::vector<Text> Split(std::string_view text, char separator);
Text Join(const std::vector<Text>& pieces, std::string_view separator);
Text Replace(std::string_view text, std::string_view what, std::string_view with);

/// Letters of all scripts, by the same rules whatever the language of the device.
Text ToLower(std::string_view text);
Text ToUpper(std::string_view text);

}  // namespace engine
