#include "engine/data/Texts.h"

#include <algorithm>

namespace engine {

std::string_view Trim(std::string_view text, std::string_view characters) {
    const size_t start = text.find_first_not_of(characters);
    return start == text.npos ? std::string_view()
                              : text.substr(start, text.find_last_not_of(characters) - start + 1);
}

std::vector<Text> Split(std::string_view text, char separator) {
    std::vector<Text> pieces;
    for (size_t end; (end = text.find(separator)) != text.npos; text.remove_prefix(end + 1))
        pieces.emplace_back(text.substr(0, end));
    pieces.emplace_back(text);
    return pieces;
}

Text Join(const std::vector<Text>& pieces, std::string_view separator) {
    std::string joined;
    for (const Text& piece : pieces) {
        if (&piece != &pieces.front()) joined += separator;
        joined += piece.Str();
    }
    return joined;
}

Text Replace(std::string_view text, std::string_view what, std::string_view with) {
    std::string replaced;
    for (size_t found; !what.empty() && (found = text.find(what)) != text.npos;
         text.remove_prefix(found + what.size()))
        (replaced += text.substr(0, found)) += with;
    return replaced += text;
}

Text ToLower(std::string_view text) {
    std::string lower(text);
    std::ranges::transform(lower, lower.begin(),
                           [](char c) { return c >= 'A' && c <= 'Z' ? char(c + 32) : c; });
    return lower;
}
Text ToUpper(std::string_view text) {
    std::string upper(text);
    std::ranges::transform(upper, upper.begin(),
                           [](char c) { return c >= 'a' && c <= 'z' ? char(c - 32) : c; });
    return upper;
}

}  // namespace engine
