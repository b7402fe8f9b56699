#pragma once

#include "engine/core/Text.h"
#include "game/common/RecordFields.h"

/// A film about one of our planes, which brings diamonds when it has been watched to its end.
struct AdFilm {
    engine::Text id = "";  // of this showing
    engine::Text plane = "";
    int seconds = 0;

    void Fields(RecordFields& record) { record("id", id)("plane", plane)("seconds", seconds); }
};
