#pragma once

#include <string_view>
#include <vector>

#include "engine/ui/TextLayout.h"

namespace engine {

/// Follows the marks of a text: what its characters look like from here on.
class TextMarks {
public:
    explicit TextMarks(const TextStyle& style);

    /// Takes a mark off the beginning of the text. False when there is none: then it is text.
    bool Take(std::string_view& text);

    /// The look of the next character.
    const TextLayout::Character& Look() const { return _looks.back().look; }

private:
    struct Entry {
        std::string_view mark;
        TextLayout::Character look;
    };

    bool Open(std::string_view mark, std::string_view value);
    bool Close(std::string_view mark);

    std::vector<Entry> _looks;
};

}  // namespace engine
