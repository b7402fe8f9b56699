#pragma once

#include <string_view>
#include <vector>

#include "engine/ui/TextLayout.h"

namespace engine {

/// Reads the marks in a text, and knows how the next characters look.
class TextMarks {
public:
    explicit TextMarks(const TextStyle& style);

    /// Reads the mark at the beginning of the text and returns its length; 0 when there is none.
    size_t Take(std::string_view text);

    /// The look of the next character.
    const TextLayout::Character& Look() const { return _open.empty() ? _plain : _open.back().look; }

private:
    struct Mark {
        std::string_view name;
        TextLayout::Character look;
    };

    bool Open(std::string_view mark, std::string_view value);
    bool Close(std::string_view mark);

    TextLayout::Character _plain;
    std::vector<Mark> _open;
};

}  // namespace engine
