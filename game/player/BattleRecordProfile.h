#pragma once

#include "engine/core/Text.h"

/// What the player has done in all his battles.
class BattleRecordProfile {
public:
    void LoadProfile(const engine::Text& json) {}
};
