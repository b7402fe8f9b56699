#pragma once

#include "engine/data/Regex.h"

/// For scripts.
class ScriptTools {
public:
    /// Removes comments that have lines of their own.
    static engine::Text StripComments(std::string_view input) {
        return MultiLineComment.Replace(SingleLineComment.Replace(input, ""), "");
    }

private:
    inline static const engine::Regex SingleLineComment{R"(^\s*//.*$)", engine::Regex::OfLines};
    inline static const engine::Regex MultiLineComment{R"(^\s*/\*(\s|\S)*?\*/\s*$)", engine::Regex::OfLines};
};
