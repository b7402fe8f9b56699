/*
 * Turns what players type into text fit for a chat: it hides, cuts and limits lines, and keeps
 * typed marks from being followed.
 */
#include "game/chat/InputFilter.h"

#include "engine/data/Texts.h"
#include "engine/data/Utf.h"
#include "game/chat/FilterWordManager.h"
#include "game/common/RegexPools.h"

using namespace engine;

Text InputFilter::Filter(const Text& text, int maxLength) {
    bool isAnyHidden = false;
    return Filter(text, isAnyHidden, maxLength);
}

// Cutting comes last, so that a listed word across the limit is still found whole. With "abcd"
// listed and a limit of 3, "abcd" becomes "***" and not "abc".
Text InputFilter::Filter(const Text& text, bool& containFilterWorld, int maxLength) {
    const Text plain = RegexPools::wordRegex.Replace(text, "*");
    const Text clean = FilterWordManager::Filter(plain, containFilterWorld);
    return maxLength > 0 ? Text(CutUtf16(clean, static_cast<size_t>(maxLength))) : clean;
}

bool InputFilter::IsBlank(const Text& text) { return !RegexPools::visibleRegex.IsFoundIn(text); }

Text InputFilter::RemoveNewline(const Text& text) { return Replace(Replace(text, "\n", ""), "\r", ""); }

Text InputFilter::SplitNewline(const Text& text, int maxline) {
    // A "\r\n" ends two lines: "a\r\nb" with a maxline of 2 keeps "a" and an empty line.
    auto lines = Split(Replace(text, "\r", "\n"), '\n');
    if (lines.size() > static_cast<size_t>(maxline)) lines.resize(static_cast<size_t>(maxline));
    return Join(lines, "\n");
}

/// An empty mark keeps each "<" from what stands behind it.
Text InputFilter::AsTyped(const Text& text) { return Replace(text, "<", "<<b></b>"); }
