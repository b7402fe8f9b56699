#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Text.h"

namespace engine {

/// The text without the blanks, or other given characters, at both its ends.
std::string_view Trim(std::string_view text, std::string_view characters = " \t\r\n");
/// Empty pieces count: "a,,b" has three.
std::vector<Text> Split(std::string_view text, char separator);
Text Join(const std::vector<Text>& pieces, std::string_view separator);
Text Replace(std::string_view text, std::string_view what, std::string_view with);

/// Change letters of all scripts, by the same rules whatever the language of the device.
Text ToLower(std::string_view text);
Text ToUpper(std::string_view text);

}  // namespace engine
