#pragma once

#include <optional>

#include "engine/maths/Quaternion.h"
#include "game/battle/pilots/State.h"

/// Keeps the plane clear of land, sea and other planes. Afterwards it flies straight on for a while, and the
/// pilot begins anew.
class AvoidObstacleState : public State {
public:
    void AIEnter(AIEntity* entity) override;
    bool AIExcute(AIEntity* entity) override;
    void AIExit(AIEntity*) override {}

private:
    /// Where to turn to; none when the way is free.
    static std::optional<engine::Quaternion> GetAvoidDir(const AIEntity* entity);
    static bool IsLandNear(const AIEntity* entity);
    /// From the one that comes nearest.
    static std::optional<engine::Quaternion> AwayFromUnits(const AIEntity* entity);

    double _lastDetectTime = 0;
    std::optional<engine::Quaternion> _targetRot;
    bool _isAvoiding = false;
    double _sustainAfterAvoidingTo = 0;
};
