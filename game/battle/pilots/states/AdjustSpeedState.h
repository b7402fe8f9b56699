#pragma once

#include "game/battle/pilots/State.h"
#include "game/battle/units/UnitManager.h"

/// Adapts the plane's speed to what its pilot does, and to who is near.
class AdjustSpeedState : public State {
public:
    void AIEnter(AIEntity*) override {}
    bool AIExcute(AIEntity* entity) override;
    void AIExit(AIEntity*) override {}

private:
    /// Whether the player comes up from behind with his boost on.
    static bool IsPlayerChasing(const AIEntity* entity);
    static float WantedSpeed(const AIEntity* entity);
};
