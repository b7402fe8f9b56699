#pragma once

#include <map>
#include <vector>

#include "engine/core/Text.h"

/// Finds words of a list in texts, and hides them. It is not misled by capitals, full-width letters,
/// traditional characters, or signs between the letters: "A-b c" is "abc", but not in "Java-b cd". Places
/// count UTF-16 units.
class KeyWordFilter {
public:
    explicit KeyWordFilter(const std::vector<engine::Text>& keyWords = {});

    /// The places of the listed words, and how long they are there.
    std::map<size_t, size_t> Find(std::string_view text) const;
    /// The text with a star in place of each unit of a listed word.
    engine::Text Replace(std::string_view text, bool& containFilterWorld) const;

private:
    /// What can follow the beginning of a listed word.
    struct Node {
        std::map<char16_t, Node> Child;
        bool IsEnd = false;  // whether the word can end here
    };

    size_t LengthAt(std::u16string_view letters, size_t start) const;

    Node _root;
};
