#pragma once

#include <string_view>
#include <unordered_map>

/// The simplified form of a traditional Chinese character; any other character stays as it is.
char16_t Simplify(char16_t character);
