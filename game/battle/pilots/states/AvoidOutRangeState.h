#pragma once

#include "engine/maths/Quaternion.h"
#include "game/battle/pilots/State.h"

/// Turns back to the middle when the plane leaves the arena, unless it is in a manoeuvre.
class AvoidOutRangeState : public State {
public:
    void AIEnter(AIEntity*) override {}
    bool AIExcute(AIEntity* entity) override;
    void AIExit(AIEntity*) override {}

private:
    static bool IsInside(const engine::Vector3& position);

    double _avoidUntil = 0;
    engine::Quaternion _targetRotation;
    bool _isAvoiding = false;
};
