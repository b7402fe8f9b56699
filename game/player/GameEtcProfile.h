#pragma once

#include "engine/core/Text.h"

/// Since when the player plays.
class GameEtcProfile {
public:
    void LoadProfile(const engine::Text& json) {}
};
