#pragma once

#include <cstddef>
#include <string>
#include <string_view>

namespace engine {

// Texts are UTF-8. Lengths and limits of the game count UTF-16 units, of which characters beyond U+FFFF take
// two.

void AppendUtf8(std::string& text, char32_t character);
/// Takes the first character off; a damaged one reads as U+FFFD.
char32_t TakeUtf8(std::string_view& text);

size_t Utf16Length(std::string_view text);
/// The beginning that has at most so many units, without half characters.
std::string_view CutUtf16(std::string_view text, size_t units);
/// Of a file in another encoding, such as "GBK"; an error when nobody knows it. Damaged characters read as
/// U+FFFD.
std::string FromEncoding(std::string_view bytes, const std::string& encoding);
/// Half of a pair reads as U+FFFD.
std::string FromUtf16(std::u16string_view units);
std::u16string ToUtf16(std::string_view text);
/// Emoji and other characters of two units.
bool IsTwoUnits(char32_t character);

}  // namespace engine
