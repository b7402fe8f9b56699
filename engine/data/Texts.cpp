/*
 * Trims, splits, joins, replaces and changes the case of UTF-8 texts. Cutting and replacing work
 * on bytes, while the change of case decodes and encodes each character.
 */
#include "engine/data/Texts.h"

#include <clocale>
#include <cwctype>

#include "engine/data/Utf.h"

namespace engine {
namespace {

// Maps one character to one character, so the result can differ in bytes but not in the number of
// characters. Damaged input comes out as U+FFFD. The locale is made at the first call and kept for
// the life of the process.
Text Changed(std::string_view text, wint_t (*change)(wint_t, locale_t)) {
    static const locale_t Invariant = newlocale(LC_CTYPE_MASK, "C.UTF-8", nullptr);
    std::string changed;
    while (!text.empty()) AppendUtf8(changed, change(TakeUtf8(text), Invariant));
    return changed;
}

}  // namespace

// The result points into the given text and must not outlive it.
std::string_view Trim(std::string_view text, std::string_view characters) {
    const size_t start = text.find_first_not_of(characters);
    return start == text.npos ? std::string_view()
                              : text.substr(start, text.find_last_not_of(characters) - start + 1);
}

std::vector<Text> Split(std::string_view text, char separator) {
    std::vector<Text> pieces;
    for (size_t end; (end = text.find(separator)) != text.npos; text.remove_prefix(end + 1))
        pieces.emplace_back(text.substr(0, end));
    // What follows the last separator is a piece even when empty, so an empty text gives one empty
    // piece.
    pieces.emplace_back(text);
    return pieces;
}

Text Join(const std::vector<Text>& pieces, std::string_view separator) {
    std::string joined;
    for (const Text& piece : pieces) {
        // Compares addresses, not contents, so a later piece equal to the first still gets its
        // separator.
        if (&piece != &pieces.front()) joined += separator;
        joined += piece.Str();
    }
    return joined;
}

Text Replace(std::string_view text, std::string_view what, std::string_view with) {
    std::string replaced;
    // An empty `what` would be found at 0 forever, so it leaves the text as it is. Text that was
    // put in is not searched again.
    for (size_t found; !what.empty() && (found = text.find(what)) != text.npos;
         text.remove_prefix(found + what.size()))
        (replaced += text.substr(0, found)) += with;
    return replaced += text;
}

Text ToLower(std::string_view text) { return Changed(text, towlower_l); }
Text ToUpper(std::string_view text) { return Changed(text, towupper_l); }

}  // namespace engine
