/*
 * Parses marks for bold, italic, size and color at the head of a text and keeps the open ones on a
 * stack. Each entry holds a complete look, so popping it restores the look before. Entries also
 * keep views of the mark names, so the text must outlive them.
 */
#include "engine/ui/TextMarks.h"

#include "engine/data/Numbers.h"
#include "engine/data/Texts.h"
#include "engine/reflect/TextConversion.h"

namespace engine {

TextMarks::TextMarks(const TextStyle& style) {
    _plain.size = style.size;
    _plain.isBold = style.isBold;
    _plain.isItalic = style.isItalic;
}

size_t TextMarks::Take(std::string_view text) {
    const size_t end = text.starts_with('<') ? text.find('>') : text.npos;
    if (end == text.npos) return 0;
    // For size=20 in angle brackets, end is 8, the value is 20 and the result is 9.
    const std::string_view inside = text.substr(1, end - 1);
    const size_t equals = inside.find('=');
    const std::string_view value = equals == inside.npos ? "" : Trim(inside.substr(equals + 1), "\"' ");
    const bool isMark =
        inside.starts_with('/') ? Close(inside.substr(1)) : Open(inside.substr(0, equals), value);
    return isMark ? end + 1 : 0;
}

bool TextMarks::Open(std::string_view mark, std::string_view value) {
    // Works on a copy, so marks nest and a refused value leaves the current look alone.
    TextLayout::Character look = Look();
    if (mark == "b" && value.empty()) {
        look.isBold = true;
    } else if (mark == "i" && value.empty()) {
        look.isItalic = true;
    } else if (mark == "size") {
        const auto size = ReadNumber<float>(value);
        if (!size || *size <= 0) return false;
        look.size = *size;
    } else if (mark == "color") {
        if (!FromText(TypeOf<Color32>(), &look.color, value)) return false;
        look.hasColor = true;
    } else {
        return false;
    }
    _open.push_back({mark, look});
    return true;
}

bool TextMarks::Close(std::string_view mark) {
    // Only the innermost mark can close.
    if (_open.empty() || _open.back().name != mark) return false;
    _open.pop_back();
    return true;
}

}  // namespace engine
