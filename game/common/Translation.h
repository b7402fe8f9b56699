#pragma once

#include "engine/data/NumberSigns.h"
#include "game/common/LanguageManager.h"

/// Knows into which languages the game is translated, and what differs there beside the texts.
class Translation {
public:
    /// Whether the loaded bundles have the texts in this language, but perhaps for the newest ones.
    static bool Exists(SystemLanguage language);
    /// How the language writes numbers. Spaces in them don't break: \u00a0, or the narrow \u202f.
    static engine::NumberSigns NumbersOf(SystemLanguage language);
};
