#pragma once

#include "engine/core/Text.h"

/// What rivals write, whom nobody plays: keys of texts, so that everybody reads them in his own language.
class RivalText {
public:
    /// The text to be shown. Further lines of a key fill the places {0}, {1}, … of its text; what a person
    /// has written stays as it is.
    static engine::Text Read(const engine::Text& written);
};
