#pragma once

#include <optional>

#include "engine/maths/Quaternion.h"
#include "game/battle/pilots/State.h"
#include "game/battle/units/UnitManager.h"

/// Keeps the plane clear of land, sea and other units. Afterwards it flies straight on for a while, and the
/// pilot begins anew.
class AvoidObstacleState : public State {
public:
    void AIEnter(AIEntity* entity) override;
    bool AIExcute(AIEntity* entity) override;
    void AIExit(AIEntity*) override {}

private:
    /// Where to turn to, and for how long to fly on then.
    struct WayOut {
        engine::Quaternion targetRot;
        float sustainAfterAvoiding;
    };

    /// None when the way is free.
    static std::optional<WayOut> GetAvoidDir(const AIEntity* entity);
    static bool IsLandNear(const AIEntity* entity);
    /// The side to which to turn; none when he will pass all others at a distance.
    static std::optional<engine::Vector3> AwayFromUnits(const AIEntity* entity);
    static bool WillPassTooClose(const AIEntity* entity, const UnitManager* other);

    double _lastDetectTime = 0;
    std::optional<WayOut> _wayOut;
    bool _isAvoiding = false;
    double _sustainAfterAvoidingTo = 0;
};
