#pragma once

#include "engine/core/Text.h"

/// Cleans what players write, before others see it.
class InputFilter {
public:
    /// Hides emoji and listed words behind stars, and cuts the text. The limit counts UTF-16 units; 0 is
    /// none.
    static engine::Text Filter(const engine::Text& text, int maxLength);
    static engine::Text Filter(const engine::Text& text, bool& containFilterWorld, int maxLength);

    /// Whether nobody can see anything of the text.
    static bool IsBlank(const engine::Text& text);
    static engine::Text RemoveNewline(const engine::Text& text);
    /// The first lines of a text. Each line feed and each carriage return ends one.
    static engine::Text SplitNewline(const engine::Text& text, int maxline);
    /// Puts what a player has written into a text of ours: marks like `<b>` in it are shown and not followed.
    static engine::Text AsTyped(const engine::Text& text);
};
