#pragma once

#include <cstddef>
#include <string>
#include <string_view>

namespace engine {

// Texts are UTF-8. Lengths and limits of the game count UTF-16 units, of which characters beyond U+FFFF take
// two.

void AppendUtf8(std::string& text, char32_t character);
/// Takes the first character off a text that is not empty. A damaged one reads as U+FFFD.
char32_t TakeUtf8(std::string_view& text);

size_t Utf16Length(std::string_view text);
/// The longest beginning of the text that has at most so many units and ends with a whole character.
std::string_view CutUtf16(std::string_view text, size_t units);
/// Turns bytes of another encoding, such as "GBK", into a text; an unknown encoding is an error. Damaged
/// characters read as U+FFFD.
std::string FromEncoding(std::string_view bytes, const std::string& encoding);
/// A unit that lacks the other half of its pair reads as U+FFFD.
std::string FromUtf16(std::u16string_view units);
std::u16string ToUtf16(std::string_view text);
/// Whether a character takes two UTF-16 units, as emoji do.
bool IsTwoUnits(char32_t character);

}  // namespace engine
