#include "engine/ui/TextLayout.h"

#include <algorithm>

#include "engine/data/Utf.h"
#include "engine/ui/TextMarks.h"

namespace engine {

namespace {
/// Sums of widths have rounding errors. With this tolerance a text always fits the width that was measured
/// for it.
constexpr float Tolerance = 0.01f;

/// A place where a word may be divided. The hyphen shows only there.
constexpr char32_t SoftHyphen = 0xad;

bool IsBlank(char32_t code) { return code == ' ' || code == '\t' || code == 0x3000; }

/// Whether the character only changes the look of its neighbour. No font has a glyph for it.
bool IsSelector(char32_t code) {
    return (code >= 0xfe00 && code < 0xfe10) || (code >= 0xe0100 && code < 0xe01f0);
}

/// Spaces that belong to the words beside them, as those in numbers and before a French "!".
bool JoinsWords(char32_t code) { return code == 0xa0 || code == 0x202f || code == 0x2060; }

/// Chinese and Japanese texts can break between any two characters. Korean ones have spaces between words.
bool IsIdeograph(char32_t code) {
    const bool isKorean = (code >= 0x3130 && code < 0x3190) || (code >= 0xffa0 && code < 0xffe0);
    return !isKorean && ((code >= 0x2e80 && code < 0xa4d0) || (code >= 0xf900 && code < 0xfb00) ||
                         (code >= 0xff00 && code < 0xfff0) || (code >= 0x20000 && code < 0x40000));
}

bool MayEndLine(char32_t code) {
    constexpr std::u32string_view Opening = U"([{«‹“‘「『《〈【〔〖〘〝（［｛｢$£¥＄￥№";
    return Opening.find(code) == Opening.npos;
}

bool MayBeginLine(char32_t code) {
    constexpr std::u32string_view Closing =
        U")]}»›”’」』》〉】〕〗〙〟）］｝｣,.!?:;%、。，．！？：；・·％‰℃°｡､･‼⁇⁈⁉…‥";
    constexpr std::u32string_view Lengthening = U"ー～〜々〻ゝゞヽヾ゛゜ｰﾞﾟ";
    constexpr std::u32string_view SmallKana = U"ぁぃぅぇぉっゃゅょゎゕゖァィゥェォッャュョヮヵヶｧｨｩｪｫｬｭｮｯ";
    for (const auto& signs : {Closing, Lengthening, SmallKana})
        if (signs.find(code) != signs.npos) return false;
    return true;
}

bool CanBreakBetween(char32_t before, char32_t after) {
    if (IsBlank(after) || JoinsWords(before) || JoinsWords(after)) return false;
    if (IsBlank(before) || before == '-' || before == SoftHyphen) return true;
    if (before == after && before == U'—') return false;  // the two halves of a Chinese dash
    return (IsIdeograph(before) || IsIdeograph(after)) && MayEndLine(before) && MayBeginLine(after);
}

float WidthOf(const TextLayout::Character& character) { return character.glyph->advance * character.size; }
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
        if (character.code == SoftHyphen) {
            character.glyph = &style.font->Find('-', character.isBold);
        } else if (character.code != '\n' && !IsSelector(character.code)) {
            character.glyph = &style.font->Find(character.code, character.isBold);
            character.advance = WidthOf(character);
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
        if (i > first && CanBreakBetween(_characters[i - 1].code, character.code) &&
            (_characters[i - 1].code != SoftHyphen || x + WidthOf(_characters[i - 1]) <= width + Tolerance))
            possible = i;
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
    Line line{first, end, first};
    float size = first == end ? style.size : 0, x = 0;
    for (size_t i = first; i < end; ++i) {
        Character& character = _characters[i];
        if (character.code == SoftHyphen) {
            const bool dividesWord = i + 1 == end && end < _characters.size();
            if (dividesWord)
                character.advance = WidthOf(character);
            else
                character.glyph = nullptr;
        }
        character.x = x;
        x += character.advance;
        size = std::max(size, character.size);
        if (IsBlank(character.code) || character.code == '\n') continue;
        line.width = x;
        line.endOfWords = i + 1;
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
