#pragma once

#include <string_view>

namespace engine {

/// Checks whether a file's text can be read: a table, a template, a script, or what its kind says. A fault is
/// an error with the file's name and the line.
void CheckText(std::string_view file, std::string_view kind, std::string_view text);

}  // namespace engine
