#pragma once

#include <optional>
#include <regex>
#include <vector>

#include "engine/core/Text.h"

namespace engine {

/// A regular expression that is found anywhere in a text; ^ and $ match at every line.
class Regex {
public:
    /// An error for a bad pattern.
    explicit Regex(std::string_view pattern, bool ignoreCase = false);

    bool IsFoundIn(std::string_view text) const;
    /// The whole match, then its groups; absent ones took no part.
    std::optional<std::vector<Text>> Find(std::string_view text) const;
    std::vector<std::vector<Text>> FindAll(std::string_view text) const;
    Text Replace(std::string_view text, std::string_view with) const;

private:
    std::regex _expression;
};

}  // namespace engine
