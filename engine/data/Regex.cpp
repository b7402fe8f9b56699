#include "engine/data/Regex.h"

#include "engine/core/Error.h"

namespace engine {
namespace {

using Match = std::match_results<std::string_view::const_iterator>;

std::vector<Text> Groups(const Match& match) {
    std::vector<Text> groups;
    for (const auto& group : match) groups.push_back(group.matched ? Text(group.str()) : Text());
    return groups;
}

}  // namespace

Regex::Regex(std::string_view pattern, bool ignoreCase) {
    const auto flags = std::regex::ECMAScript | std::regex::multiline | std::regex::optimize;
    try {
        _expression.assign(pattern.begin(), pattern.end(), ignoreCase ? flags | std::regex::icase : flags);
    } catch (const std::regex_error& error) {
        throw Error("bad expression \"" + std::string(pattern) + "\": " + error.what());
    }
}

bool Regex::IsFoundIn(std::string_view text) const {
    return std::regex_search(text.begin(), text.end(), _expression);
}

std::optional<std::vector<Text>> Regex::Find(std::string_view text) const {
    Match match;
    if (!std::regex_search(text.begin(), text.end(), match, _expression)) return std::nullopt;
    return Groups(match);
}

std::vector<std::vector<Text>> Regex::FindAll(std::string_view text) const {
    using Iterator = std::regex_iterator<std::string_view::const_iterator>;
    std::vector<std::vector<Text>> all;
    for (Iterator match(text.begin(), text.end(), _expression), end; match != end; ++match)
        all.push_back(Groups(*match));
    return all;
}

Text Regex::Replace(std::string_view text, std::string_view with) const {
    std::string result;
    std::regex_replace(std::back_inserter(result), text.begin(), text.end(), _expression, std::string(with));
    return result;
}

}  // namespace engine
