#include "engine/ui/TextLayout.h"

#include <algorithm>

#include "engine/data/Utf.h"
#include "engine/ui/TextMarks.h"

namespace engine {

namespace {
/// Sums of widths have rounding errors. With this tolerance a text always fits the width that was measured
/// for it.
constexpr float Tolerance = 0.01f;

bool IsBlank(char32_t code) { return code == ' ' || code == '\t'; }

/// Whether the character only changes the look of its neighbour. No font has a glyph for it.
bool IsSelector(char32_t code) {
    return (code >= 0xfe00 && code < 0xfe10) || (code >= 0xe0100 && code < 0xe01f0);
}

/// Chinese, Japanese and Korean texts can break between any two characters.
bool IsIdeograph(char32_t code) {
    return (code >= 0x1100 && code < 0x1200) || (code >= 0x2e80 && code < 0xa4d0) ||
           (code >= 0xac00 && code < 0xd7b0) || (code >= 0xf900 && code < 0xfb00) ||
           (code >= 0xff00 && code < 0xffef) || (code >= 0x20000 && code < 0x40000);
}

bool MayEndLine(char32_t code) {
    return std::u32string_view(U"([{「『《〈【（“‘").find(code) == std::u32string_view::npos;
}
bool MayBeginLine(char32_t code) {
    return std::u32string_view(U")]},.!?:;%、。，．！？：；）」』》〉】”’…ー々％").find(code) ==
           std::u32string_view::npos;
}

bool CanBreakBetween(char32_t before, char32_t after) {
    if (IsBlank(after)) return false;
    if (IsBlank(before) || before == '-') return true;
    return (IsIdeograph(before) || IsIdeograph(after)) && MayEndLine(before) && MayBeginLine(after);
}
}  // namespace

void TextLayout::Set(std::string_view text, const TextStyle& style, float width) {
    _characters.clear();
    TextMarks marks(style);
    while (!text.empty()) {
        if (const size_t mark = style.hasMarks ? marks.Take(text) : 0) {
            text.remove_prefix(mark);
            continue;
        }
        Character character = marks.Look();
        character.code = TakeUtf8(text);
        if (character.code == '\r') continue;
        if (character.code != '\n' && !IsSelector(character.code)) {
            character.glyph = &style.font->Find(character.code, character.isBold);
            character.advance = character.glyph->advance * character.size;
        }
        _characters.push_back(character);
    }
    Break(style, width);
}

void TextLayout::Break(const TextStyle& style, float width) {
    _lines.clear();
    _cutsWords = false;
    size_t first = 0;
    while (first < _characters.size()) {
        const size_t end = FindEnd(first, width);
        AddLine(first, end, style);
        first = end;
    }
    // There is one more line after the last line break, and also in an empty text.
    if (_characters.empty() || _characters.back().code == '\n') AddLine(first, first, style);
}

size_t TextLayout::FindEnd(size_t first, float width) {
    float x = 0;
    size_t possible = first;
    for (size_t i = first; i < _characters.size(); ++i) {
        const Character& character = _characters[i];
        if (character.code == '\n') return i + 1;
        if (i > first && CanBreakBetween(_characters[i - 1].code, character.code)) possible = i;
        x += character.advance;
        if (x <= width + Tolerance || IsBlank(character.code)) continue;
        if (possible > first) return possible;
        // A word that is too long is cut, but each line has at least one character.
        _cutsWords = true;
        return std::max(i, first + 1);
    }
    return _characters.size();
}

void TextLayout::AddLine(size_t first, size_t end, const TextStyle& style) {
    Line line{first, end};
    float size = first == end ? style.size : 0, x = 0;
    for (size_t i = first; i < end; ++i) {
        Character& character = _characters[i];
        character.x = x;
        x += character.advance;
        size = std::max(size, character.size);
        if (!IsBlank(character.code) && character.code != '\n') line.width = x;
    }
    line.ascent = style.font->Ascent() * size;
    line.height = (style.font->Ascent() + style.font->Descent()) * size * style.lineSpacing;
    _lines.push_back(line);
}

void TextLayout::Cut(float height) {
    while (!_lines.empty() && Height() > height + 0.5f) _lines.pop_back();
}

float TextLayout::Width() const {
    float width = 0;
    for (const Line& line : _lines) width = std::max(width, line.width);
    return width;
}

float TextLayout::Height() const {
    float height = 0;
    for (const Line& line : _lines) height += line.height;
    return height;
}

}  // namespace engine
