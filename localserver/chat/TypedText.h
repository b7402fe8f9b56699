#pragma once

#include "engine/core/Text.h"

/// Checks what players have typed: a changed game may not clean it.
class TypedText {
public:
    /// Whether the game could send this name, of at most so many characters.
    static bool IsName(const engine::Text& text, int limit);
    /// The same for a text that can have several lines, or be empty.
    static bool IsClean(const engine::Text& text, int limit);

    /// The text as the game cleans it: with stars in place of what nobody may write, and cut.
    static engine::Text Clean(const engine::Text& text, int lines, int limit);
};
