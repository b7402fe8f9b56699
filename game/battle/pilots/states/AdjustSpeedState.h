#pragma once

#include "game/battle/pilots/State.h"
#include "game/battle/units/UnitManager.h"

/// The plane's speed suits what its pilot does, and who is near.
class AdjustSpeedState : public State {
public:
    void AIEnter(AIEntity*) override {}
    bool AIExcute(AIEntity* entity) override;
    void AIExit(AIEntity*) override {}

private:
    /// The player comes up from behind with his boost on.
    static bool IsPlayerChasing(const AIEntity* entity);
    static float WantedSpeed(const AIEntity* entity);
};
