#pragma once

#include "game/battle/missions/GameMode.h"

/// The families of GameMode.
class GameModeHelper {
public:
    static constexpr bool IsPVPMode(GameMode mode) { return mode <= GameMode::PHOTON_VER_4V4; }
    /// The challenges of two players.
    static constexpr bool IsCLGMode(GameMode mode) {
        return mode >= GameMode::CLG_SC && mode <= GameMode::CLG_SDW;
    }
    /// How many planes a side has to shoot down; 0 where that does not end the battle.
    static constexpr int GetPVPMaxScore(GameMode mode) {
        return IsPVPMode(mode) ? 3 << static_cast<int>(mode) : 0;
    }
};
