/*
 * Runs typed text through the game's input filter and its list of forbidden words. The two checks
 * accept a text only when the filter leaves it as it is and no such word is found, while Clean
 * returns the changed text.
 */
#include "localserver/chat/TypedText.h"

#include <algorithm>
#include <optional>

#include "engine/core/PerRun.h"
#include "engine/data/Texts.h"
#include "game/chat/FilterWords.h"
#include "game/chat/InputFilter.h"
#include "game/chat/KeyWordFilter.h"
#include "game/common/DataAsset.h"

using namespace engine;

namespace {

/// Finds words that no player may write.
const KeyWordFilter& Words() {
    static PerRun<std::optional<KeyWordFilter>> words;
    // Built from the asset at the first call, then reused.
    if (!*words) words->emplace(DataAsset<FilterWords>("FilterWords").Words);
    return **words;
}

// Where char is signed, the bytes of UTF-8 letters beyond ASCII are negative and would count as
// control characters without the cast.
bool IsControl(char letter) { return static_cast<unsigned char>(letter) < ' '; }

}  // namespace

bool TypedText::IsName(const Text& text, int limit) {
    return std::ranges::none_of(text.Str(), IsControl) && text == Trim(text) && !InputFilter::IsBlank(text) &&
           IsClean(text, limit);
}

bool TypedText::IsClean(const Text& text, int limit) {
    return text == InputFilter::Filter(text, limit) && Words().Find(text).empty();
}

Text TypedText::Clean(const Text& text, int lines, int limit) {
    bool isAnyHidden;
    return Words().Replace(InputFilter::Filter(InputFilter::SplitNewline(text, lines), limit), isAnyHidden);
}
