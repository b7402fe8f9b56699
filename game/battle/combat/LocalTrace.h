#pragma once

#include <optional>

#include "game/battle/combat/MissileComAttr.h"
#include "game/battle/units/UnitManager.h"

class MissileTrace;

/// Steers a missile: it drops from its plane, flies straight on for a while, speeds up, and follows its
/// target until it would have to turn too far.
class LocalTrace {
public:
    struct Launch {
        float targetDistance = 0;   // 0 without a target
        float beginRotateTime = 0;  // in seconds of the flight; until then the missile flies straight on
        float downTime = 0;         // in seconds of the flight; until then the missile drops from its plane
        float startSpeed = 0;
        engine::Vector3 rotateSpeed;  // the missile goes on turning as its plane did
        float traceAbility = 0;       // degrees a second
    };

    void SetUp(MissileTrace* missileTrace, const Launch& launch);
    /// Moves the missile on.
    void Trace(float flyTime, float deltaTime);
    void SetTargetNull(bool needSendMsg);

private:
    void FlyStraight(float flyTime, float deltaTime);
    void SpeedUp(float flyTime);
    void Follow(float deltaTime);
    /// Where the missile will meet its target; none while the target is too fast.
    std::optional<engine::Vector3> AimPoint(float deltaTime) const;
    bool HasLostTarget() const;

    MissileTrace* _missileTrace = nullptr;
    engine::SceneObject* _transform = nullptr;
    engine::Ref<engine::SceneObject> _target;
    Launch _launch;
    engine::Vector3 _missileInitForward;
    engine::Vector3 _lastTargetPosition;
    float _nowSpeed = 0;
    float _realMaxSpeed = 0;
    float _maxRotateAngle = 0;
    float _lastDisMul = 1;  // the share of the way to the target that is left; it never grows
};
