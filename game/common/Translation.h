#pragma once

#include "game/common/LanguageManager.h"

/// Knows into which languages the game is translated.
class Translation {
public:
    /// Whether the loaded bundles have the texts in this language, but perhaps for the newest ones.
    static bool Exists(SystemLanguage language);
};
