/*
 * Searches texts with PCRE2 in its 16-bit form. UTF-8 input is turned into UTF-16 units, Matches
 * collects the start and end of each match in those units, and the public methods cut or rebuild
 * the text from them before turning it back.
 */
#include "engine/data/Regex.h"

#define PCRE2_CODE_UNIT_WIDTH 16
#include <pcre2.h>

#include "engine/core/Error.h"
#include "engine/data/Utf.h"

namespace engine {
namespace {

// Wraps to the largest size_t, so the number of matches has no limit.
constexpr size_t All = -1;

PCRE2_SPTR Units(const std::u16string& text) { return reinterpret_cast<PCRE2_SPTR>(text.data()); }

std::string Explain(int error) {
    char16_t message[200] = {};
    pcre2_get_error_message(error, reinterpret_cast<PCRE2_UCHAR*>(message), std::size(message));
    return FromUtf16(message);
}

}  // namespace

Regex::Regex(std::string_view pattern, Ends ends) {
    const std::u16string units = ToUtf16(pattern);
    // PCRE2_UCP makes classes such as \w follow Unicode. PCRE2_UTF is not set, so each unit is
    // matched on its own and half a pair is no error.
    const uint32_t options = PCRE2_UCP | (ends == OfLines ? PCRE2_MULTILINE : 0);
    int error = 0;
    size_t place = 0;
    // The deleter goes along with the pointer, so copies of a Regex share one compiled pattern and
    // the last one frees it.
    _code.reset(pcre2_compile(Units(units), units.size(), options, &error, &place, nullptr), pcre2_code_free);
    if (!_code) throw Error("bad expression \"" + std::string(pattern) + "\": " + Explain(error));
}

bool Regex::IsFoundIn(std::string_view text) const { return !Matches(ToUtf16(text), 1).empty(); }

std::vector<Text> Regex::FindAll(std::string_view text) const {
    const std::u16string units = ToUtf16(text);
    std::vector<Text> found;
    for (const auto [start, end] : Matches(units, All))
        found.push_back(FromUtf16(std::u16string_view(units).substr(start, end - start)));
    return found;
}

Text Regex::Replace(std::string_view text, std::string_view with) const {
    const std::u16string units = ToUtf16(text);
    const std::u16string replacement = ToUtf16(with);
    std::u16string replaced;
    size_t kept = 0;
    for (const auto [start, end] : Matches(units, All)) {
        // `kept` is where the text not yet copied begins. Replacing "b" in "abc" by "x" adds "a"
        // and "x" here, and the "c" after the loop.
        replaced.append(units, kept, start - kept) += replacement;
        kept = end;
    }
    return FromUtf16(replaced.append(units, kept));
}

std::vector<Regex::Match> Regex::Matches(const std::u16string& text, size_t most) const {
    const std::unique_ptr<pcre2_match_data, decltype(&pcre2_match_data_free)> data(
        pcre2_match_data_create_from_pattern(_code.get(), nullptr), pcre2_match_data_free);
    std::vector<Match> matches;
    // The end of the text is a valid start too, since an empty match such as that of $ can lie
    // there.
    for (size_t from = 0; from <= text.size() && matches.size() < most;) {
        const int result = pcre2_match(_code.get(), Units(text), text.size(), from, 0, data.get(), nullptr);
        if (result == PCRE2_ERROR_NOMATCH) break;
        // Other negative results are failures of the search itself, such as reaching a limit of
        // PCRE2, and must not pass for "not found".
        if (result < 0) throw Error("an expression could not be searched for: " + Explain(result));
        const size_t* ends = pcre2_get_ovector_pointer(data.get());
        matches.push_back({ends[0], ends[1]});
        // After an empty match the search moves on by one unit, or it would find the same place
        // forever.
        from = ends[1] + (ends[0] == ends[1] ? 1 : 0);
    }
    return matches;
}

}  // namespace engine
