/*
 * Converts between UTF-8, UTF-16 and other encodings, and measures texts in UTF-16 units.
 * AppendUtf8 and TakeUtf8 handle one character each, and the other functions loop over them.
 * Damaged input does not stop a conversion: it turns into U+FFFD and reading goes on behind it.
 */
#include "engine/data/Utf.h"

#include <iconv.h>

#include <cerrno>

#include "engine/core/Error.h"

namespace engine {
namespace {

constexpr char32_t Damaged = 0xfffd;

// The top six bits tell the halves of a pair apart: high ones are D800 to DBFF, low ones DC00 to
// DFFF.
bool IsHighHalf(char16_t unit) { return (unit & 0xfc00) == 0xd800; }
bool IsLowHalf(char16_t unit) { return (unit & 0xfc00) == 0xdc00; }

}  // namespace

void AppendUtf8(std::string& text, char32_t character) {
    if (character < 0x80) {
        text += static_cast<char>(character);
        return;
    }
    const int following = character < 0x800 ? 1 : character < 0x10000 ? 2 : 3;
    // Sets one leading bit for each byte of the character: 0xc0, 0xe0 or 0xf0 for 1, 2 or 3
    // following bytes. U+20AC has 2 and becomes E2 82 AC.
    const int mark = 0xff00 >> (following + 1) & 0xff;
    text += static_cast<char>(mark | static_cast<int>(character >> 6 * following));
    for (int i = following - 1; i >= 0; --i) text += static_cast<char>(0x80 | (character >> 6 * i & 0x3f));
}

char32_t TakeUtf8(std::string_view& text) {
    const auto first = static_cast<unsigned char>(text.front());
    text.remove_prefix(1);
    if (first < 0x80) return first;
    // Bytes from 0x80 to 0xbf only continue a character, and those from 0xf8 on begin none. Such a
    // byte is dropped alone.
    const int following = first >= 0xf8 ? -1 : first >= 0xf0 ? 3 : first >= 0xe0 ? 2 : first >= 0xc0 ? 1 : -1;
    if (following < 0) return Damaged;
    char32_t character = first & (0x3f >> following);
    for (int i = 0; i < following; ++i) {
        // The byte that does not fit stays in the text, as it may begin the next character: E2 41
        // reads as U+FFFD and then "A".
        if (text.empty() || (text.front() & 0xc0) != 0x80) return Damaged;
        character = character << 6 | (text.front() & 0x3f);
        text.remove_prefix(1);
    }
    // The least character for each number of following bytes. Longer spellings than needed are
    // damaged: C0 80 would give 0, which is below 0x80.
    constexpr char32_t Smallest[] = {0, 0x80, 0x800, 0x10000};
    const bool isHalf = character >= 0xd800 && character < 0xe000;
    return character < Smallest[following] || character > 0x10ffff || isHalf ? Damaged : character;
}

std::string FromEncoding(std::string_view bytes, const std::string& encoding) {
    const iconv_t converter = iconv_open("UTF-8", encoding.c_str());
    if (converter == reinterpret_cast<iconv_t>(-1)) throw Error("no encoding is called " + encoding);
    std::string text;
    char* from = const_cast<char*>(bytes.data());
    size_t left = bytes.size();
    while (left > 0) {
        char part[4096], *to = part;
        size_t space = sizeof(part);
        // E2BIG only means that `part` is full, so the loop goes on with an empty one. iconv moves
        // `from` and `left` past what it has converted, even when it stops early.
        const bool isDamaged = iconv(converter, &from, &left, &to, &space) == size_t(-1) && errno != E2BIG;
        text.append(part, to);
        if (!isDamaged) continue;
        // Skips a single byte, so that the loop gets ahead and picks up again as soon as possible.
        // A character cut off at the end comes here as well.
        AppendUtf8(text, Damaged);
        ++from;
        --left;
    }
    iconv_close(converter);
    return text;
}

std::string FromUtf16(std::u16string_view units) {
    std::string text;
    for (size_t i = 0; i < units.size(); ++i) {
        const char16_t unit = units[i];
        // Joins a pair and steps over its second half: D83D DE00 gives 0x10000 + 0xf400 + 0x200,
        // which is U+1F600.
        if (IsHighHalf(unit) && i + 1 < units.size() && IsLowHalf(units[i + 1]))
            AppendUtf8(text, 0x10000 + ((unit - 0xd800) << 10) + (units[++i] - 0xdc00));
        else
            AppendUtf8(text, IsHighHalf(unit) || IsLowHalf(unit) ? Damaged : unit);
    }
    return text;
}

std::u16string ToUtf16(std::string_view text) {
    std::u16string units;
    while (!text.empty()) {
        const char32_t character = TakeUtf8(text);
        // 0xd7c0 is 0xd800 less 0x40, which takes off the 0x10000 that pairs do not store: U+1F600
        // gives 0xd7c0 + 0x7d = D83D.
        if (IsTwoUnits(character)) units += static_cast<char16_t>(0xd7c0 + (character >> 10));
        units += static_cast<char16_t>(IsTwoUnits(character) ? 0xdc00 | (character & 0x3ff) : character);
    }
    return units;
}

bool IsTwoUnits(char32_t character) { return character > 0xffff; }

size_t Utf16Length(std::string_view text) {
    size_t units = 0;
    while (!text.empty()) units += IsTwoUnits(TakeUtf8(text)) ? 2 : 1;
    return units;
}

std::string_view CutUtf16(std::string_view text, size_t units) {
    std::string_view rest = text;
    while (!rest.empty()) {
        // Reads from a copy, so that `rest` still begins with the character that does not fit. An
        // "a" and an emoji cut to 2 units leave just the "a".
        std::string_view next = rest;
        const size_t taken = IsTwoUnits(TakeUtf8(next)) ? 2 : 1;
        if (taken > units) break;
        units -= taken;
        rest = next;
    }
    return text.substr(0, text.size() - rest.size());
}

}  // namespace engine
