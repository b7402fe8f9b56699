#include "game/chat/KeyWordFilter.h"

#include <algorithm>

#include "engine/data/Utf.h"
#include "game/chat/SimplifiedCharacters.h"

using namespace engine;

namespace {

char16_t Translate(char16_t unit) {
    if (unit >= u'！' && unit <= u'～') unit -= u'！' - u'!';  // full-width forms
    if (unit >= u'A' && unit <= u'Z') unit += u'a' - u'A';
    return Simplify(unit);
}

/// The text in the form in which texts and listed words are compared. All places stay the same.
std::u16string Translation(std::string_view text) {
    std::u16string units = ToUtf16(text);
    std::ranges::transform(units, units.begin(), Translate);
    return units;
}

/// Whether the unit may stand between the letters of a word.
bool IsSkip(char16_t unit) {
    return unit < u'0' || (unit > u'9' && unit < u'A') || (unit > u'Z' && unit < u'a') ||
           (unit > u'z' && unit <= 0x7F);
}

/// Whether the unit is part of a word as people write them: no blank, sign or quotation mark of any language.
bool IsInWord(char16_t unit) {
    return !IsSkip(unit) && !(unit >= 0x80 && unit < 0xC0) && !(unit >= 0x2000 && unit < 0x2070) &&
           !(unit >= 0x3000 && unit < 0x3040);
}

/// Whether the place begins and ends where words do.
bool IsOfWholeWords(std::u16string_view letters, size_t start, size_t length) {
    const size_t end = start + length;
    return (start == 0 || !IsInWord(letters[start - 1])) &&
           (end == letters.size() || !IsInWord(letters[end]));
}

}  // namespace

KeyWordFilter::KeyWordFilter(const std::vector<Text>& keyWords) {
    for (const Text& word : keyWords) {
        Node* node = &_root;
        for (const char16_t unit : Translation(word)) node = &node->Child[unit];
        node->IsEnd = node != &_root;
    }
}

std::map<size_t, size_t> KeyWordFilter::Find(std::string_view text) const {
    std::map<size_t, size_t> found;
    const std::u16string letters = Translation(text);
    for (size_t i = 0; i < letters.size(); ++i) {
        const size_t length = LengthAt(letters, i);
        if (length == 0) continue;
        found[i] = length;
        i += length - 1;
    }
    return found;
}

/// The length of the listed word that begins here, or 0. It follows the longest word of the list that fits so
/// far: with "ab" and "abcd", "abc" is none. Parts of two harmless words are none either.
size_t KeyWordFilter::LengthAt(std::u16string_view letters, size_t start) const {
    const Node* node = &_root;
    size_t length = 0;
    bool isApart = false;
    for (auto next = node->Child.find(letters[start]); next != node->Child.end();
         next = node->Child.find(letters[start + length])) {
        node = &next->second;
        if (start + ++length == letters.size()) break;
        while (IsSkip(letters[start + length]) && !node->IsEnd && start + length + 1 < letters.size()) {
            isApart = true;
            ++length;
        }
    }
    return node->IsEnd && (!isApart || IsOfWholeWords(letters, start, length)) ? length : 0;
}

Text KeyWordFilter::Replace(std::string_view text, bool& containFilterWorld) const {
    std::u16string units = ToUtf16(text);
    const auto found = Find(text);
    for (const auto& [start, length] : found) units.replace(start, length, length, u'*');
    containFilterWorld = !found.empty();
    return FromUtf16(units);
}
