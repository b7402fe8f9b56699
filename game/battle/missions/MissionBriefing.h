#pragma once

#include "engine/core/Text.h"
#include "game/config/GameMode.h"

/// What a mission on the world map is about, in a few words.
class MissionBriefing {
public:
    /// The name of a mission; those against bosses have the boss's name.
    static engine::Text GetName(GameMode mode, int level);
    /// What the player has to do there.
    static engine::Text GetGoal(GameMode mode, int level);
};
