#pragma once

#include <memory>
#include <vector>

#include "engine/core/Text.h"

struct pcre2_real_code_16;

namespace engine {

/// A regular expression that is found anywhere in a text. It sees UTF-16 units: `\p{Cs}` is half an emoji.
class Regex {
public:
    /// What ^ and $ stand for: the ends of the text, or of each of its lines.
    enum Ends { OfText, OfLines };

    /// A bad pattern is an error.
    explicit Regex(std::string_view pattern, Ends ends = OfText);

    bool IsFoundIn(std::string_view text) const;
    std::vector<Text> FindAll(std::string_view text) const;
    /// Puts the same plain text in place of every match.
    Text Replace(std::string_view text, std::string_view with) const;

private:
    struct Match {
        size_t start;
        size_t end;
    };
    std::vector<Match> Matches(const std::u16string& text, size_t most) const;

    std::shared_ptr<pcre2_real_code_16> _code;
};

}  // namespace engine
