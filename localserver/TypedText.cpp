/*
 * Compares a text with its own filtered form and refuses it if the filter would change anything;
 * names must also be trimmed, visible and on one line.
 */
#include "localserver/TypedText.h"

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

/// Whether a text has words that no player may write.
bool IsInsulting(const Text& text) {
    static PerRun<std::optional<KeyWordFilter>> words;
    if (!*words) words->emplace(DataAsset<FilterWords>("FilterWords").Words);
    return !(*words)->Find(text).empty();
}

// Without the cast, bytes of UTF-8 letters from 0x80 on would be negative where char is signed,
// and would pass for control characters.
bool IsControl(char letter) { return static_cast<unsigned char>(letter) < ' '; }

}  // namespace

bool TypedText::IsName(const Text& text, int limit) {
    return std::ranges::none_of(text.Str(), IsControl) && text == Trim(text) && !InputFilter::IsBlank(text) &&
           IsClean(text, limit);
}

bool TypedText::IsClean(const Text& text, int limit) {
    return text == InputFilter::Filter(text, limit) && !IsInsulting(text);
}
