/*
 * Keeps the end and the direction of a climb between frames, so each pilot needs a state of his
 * own.
 */
#pragma once

#include "engine/maths/Quaternion.h"
#include "game/battle/pilots/State.h"

/// Climbs when the plane is low.
class AvoidTerrianByHeightState : public State {
public:
    void AIEnter(AIEntity*) override {}
    bool AIExcute(AIEntity* entity) override;
    void AIExit(AIEntity*) override {}

private:
    double _avoidUntil = 0;
    engine::Quaternion _targetRot;
    bool _isAvoiding = false;
};
