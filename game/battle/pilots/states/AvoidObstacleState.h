#pragma once

#include <optional>

#include "engine/maths/Quaternion.h"
#include "game/battle/pilots/State.h"
#include "game/battle/units/UnitManager.h"

/// Keeps the plane clear of land, sea and other units. Afterwards it flies straight on for a while, and the
/// pilot starts another manoeuvre.
class AvoidObstacleState : public State {
public:
    void AIEnter(AIEntity* entity) override;
    bool AIExcute(AIEntity* entity) override;
    void AIExit(AIEntity*) override {}

private:
    /// The direction to turn to, and how long to fly there.
    struct WayOut {
        engine::Quaternion targetRot;
        float sustainAfterAvoiding;
    };

    /// The direction that avoids an obstacle; none when the way is free.
    static std::optional<WayOut> GetAvoidDir(const AIEntity* entity);
    static bool IsLandNear(const AIEntity* entity);
    /// The direction that avoids other units; none when the plane will pass them all at a distance.
    static std::optional<engine::Vector3> AwayFromUnits(const AIEntity* entity);
    static bool WillPassTooClose(const AIEntity* entity, const UnitManager* other);

    double _lastDetectTime = 0;
    std::optional<WayOut> _wayOut;
    bool _isAvoiding = false;
    double _sustainAfterAvoidingTo = 0;
};
