#pragma once

#include "game/battle/combat/CannonRhythm.h"
#include "game/battle/pilots/State.h"
#include "game/battle/pilots/states/HeadOnTurn.h"

/// Aims, and fires a burst as long as the target is ahead. A missile may open the attack.
class CannonFireState : public State {
public:
    void AIEnter(AIEntity* entity) override;
    bool AIExcute(AIEntity* entity) override;
    void AIExit(AIEntity* entity) override;

private:
    void RotateTowardCannonTarget(AIEntity* entity);
    void cannonFire(AIEntity* entity);

    CannonRhythm _rhythm;
    bool _isDoingCannonFire = false;
    HeadOnTurn _headOnTurn;
};
