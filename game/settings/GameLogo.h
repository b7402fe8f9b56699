#pragma once

#include "engine/core/Text.h"

/// The picture with the game's name.
class GameLogo {
public:
    /// Its sprite for this language and store.
    static engine::Text GetLoadingLogo();
};
