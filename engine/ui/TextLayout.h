#pragma once

#include <limits>
#include <string_view>
#include <vector>

#include "engine/maths/Color.h"
#include "engine/maths/Vector2.h"
#include "engine/ui/Font.h"

namespace engine {

struct TextStyle {
    const Font* font = nullptr;
    float size = 14;
    bool isBold = false;
    bool isItalic = false;
    float lineSpacing = 1;
    /// Whether `<b>`, `<i>`, `<size=30>` and `<color=#ff8800>` are marks, closed by `</b>` and so on.
    bool hasMarks = true;
};

/// A text broken into lines. Lengths are in the units of the font size. They depend only on the fonts, so
/// they are the same with and without a screen.
class TextLayout {
public:
    static constexpr float NoWrapping = std::numeric_limits<float>::max();

    struct Character {
        char32_t code = 0;
        const FontGlyph* glyph = nullptr;  // none for characters that are not drawn
        float x = 0;                       // distance from the beginning of its line
        float advance = 0;
        float size = 0;
        Color32 color;
        bool hasColor = false;  // when false, it has the text's own colour
        bool isBold = false;
        bool isItalic = false;
    };

    struct Line {
        size_t first = 0;  // the first character, and the one after the last
        size_t end = 0;
        size_t endOfWords = 0;  // without blanks at its end, as the width
        float width = 0;
        float height = 0;
        float ascent = 0;  // distance from its top to the base line
    };

    /// Breaks a text into lines that are no longer than the width.
    void Set(std::string_view text, const TextStyle& style, float width = NoWrapping);

    /// Removes the last lines that have no room in the height.
    void Cut(float height);

    const std::vector<Character>& Characters() const { return _characters; }
    const std::vector<Line>& Lines() const { return _lines; }
    float Width() const;
    float Height() const;
    /// Whether a word was too long for a line.
    bool CutsWords() const { return _cutsWords; }

private:
    void Break(const TextStyle& style, float width);
    /// The end of the line that begins here.
    size_t FindEnd(size_t first, float width);
    void AddLine(size_t first, size_t end, const TextStyle& style);

    std::vector<Character> _characters;
    std::vector<Line> _lines;
    bool _cutsWords = false;
};

}  // namespace engine
