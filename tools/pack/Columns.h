#pragma once

#include <string>
#include <string_view>

/// Finds a misspelt column in a table, JSON or data asset: a row that lacks one which all others have, and
/// has one that no other row has. That is an error with the file's name and the row. Many columns have a
/// default, so the game would quietly take that.
void CheckColumns(const std::string& file, std::string_view kind, std::string_view text);
