#pragma once

#include "game/battle/pilots/State.h"

/// Fires a missile, and perhaps a second one right after it.
class MissileFireStateAI : public State {
public:
    void AIEnter(AIEntity*) override { _isDoubleFire = false; }
    bool AIExcute(AIEntity* entity) override;
    void AIExit(AIEntity*) override {}

private:
    static void FireMissile(AIEntity* entity);

    bool _isDoubleFire = false;  // whether the second one is still to come
    float _eachMissileInterval = 1;
};
