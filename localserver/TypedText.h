#pragma once

#include "engine/core/Text.h"

/// Checks what players have typed: a changed game may not clean it.
class TypedText {
public:
    /// Whether the game could send this name, of at most so many characters.
    static bool IsName(const engine::Text& text, int limit);
    /// The same for a text that can have several lines, or be empty.
    static bool IsClean(const engine::Text& text, int limit);
};
