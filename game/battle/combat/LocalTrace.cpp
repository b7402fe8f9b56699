/*
 * Steers a missile frame by frame. `SetUp` must come first, as it stores the launch values and
 * resets what the last flight left. `Trace` then sets the direction and the speed before it moves
 * the missile forward. While there is a target, `Follow` turns towards the point from `AimPoint`
 * and gives the target up when `HasLostTarget` says so; after that the missile keeps its
 * direction.
 */
#include "game/battle/combat/LocalTrace.h"

#include <algorithm>
#include <cmath>

#include "game/battle/combat/MissileTrace.h"
#include "game/battle/net/GameRoomMgr.h"
#include "game/battle/units/UnitActionBase.h"
#include "game/battle/units/UnitHierarchyKeeper.h"
#include "game/battle/units/WeaponProperties.h"
#include "game/common/DataAsset.h"

using namespace engine;

namespace {

const MissileComAttr& Common() { return DataAsset<MissileComAttr>("MissileComAttr"); }

float EaseOutCubic(float start, float end, float value) {
    // Rises fast and levels out: from 100 to 200, a value of 0.5 already gives 187.5.
    return (end - start) * (std::pow(value - 1, 3.0f) + 1) + start;
}

/// In how many seconds something meets its target, if that keeps its course; none when it is too slow.
std::optional<float> TimeToMeet(const Vector3& way, const Vector3& targetVelocity, float speed) {
    // Splits the target's velocity along and across the line of sight. The missile must match the
    // part across, and what is left of its speed closes the distance. At speed 500, with 300
    // across and 100 away, it closes at 400 - 100 = 300, so 600 units take 2 seconds.
    const float away = Vector3::Dot(targetVelocity, way.Normalized());
    const float across = targetVelocity.SquaredLength() - away * away;
    if (across > speed * speed) return std::nullopt;
    const float approach = std::sqrt(speed * speed - across) - away;
    return approach > 0 ? std::optional(way.Length() / approach) : std::nullopt;
}

}  // namespace

void LocalTrace::SetUp(MissileTrace* missileTrace, const Launch& launch) {
    const MissileProperty& missile = *missileTrace->MissileProperty;
    _missileTrace = missileTrace;
    _transform = missileTrace->Object();
    _target = missileTrace->TargetUnitManager ? missileTrace->TargetUnitManager->Keeper->Model : nullptr;
    _launch = launch;
    _missileInitForward = _transform->Forward();
    if (_target) _lastTargetPosition = _target->Position();
    _nowSpeed = launch.startSpeed;
    // The speed gained is added to that of the launch, but the result is not below the missile's
    // own `Speed`.
    _realMaxSpeed =
        Clamp(launch.startSpeed + missile.SpeedUp * Common().SpeedUpTime, missile.Speed, Common().MaxSpeed);
    _maxRotateAngle = Common().MaxAngleAdd + launch.traceAbility;
    _lastDisMul = 1;
}

void LocalTrace::Trace(float flyTime, float deltaTime) {
    // `AimPoint` divides by this time.
    if (deltaTime <= 0) return;
    if (flyTime < _launch.beginRotateTime) FlyStraight(flyTime, deltaTime);
    if (flyTime >= _launch.downTime) SpeedUp(flyTime);
    if (_target && !_target->IsActive()) SetTargetNull(false);  // or it would hunt his next plane
    if (_target) {
        if (flyTime >= _launch.beginRotateTime) Follow(deltaTime);
        // `Follow` may just have dropped the target, hence the second check. The position is
        // stored after `Follow`, which needs the old one to measure the velocity, and also during
        // the straight flight, so that the first measurement spans one frame.
        if (_target) _lastTargetPosition = _target->Position();
    }
    _transform->Move(Vector3::Forward * _nowSpeed * deltaTime);
}

void LocalTrace::FlyStraight(float flyTime, float deltaTime) {
    constexpr float DownSpeed = 100;
    if (flyTime < _launch.downTime) _transform->Move(Vector3::Up * -DownSpeed * deltaTime);
    _transform->Rotate(_launch.rotateSpeed * deltaTime);
    // Renewed until the straight flight ends, so the turning limit in `HasLostTarget` counts from
    // the direction at that moment.
    _missileInitForward = _transform->Forward();
}

void LocalTrace::SpeedUp(float flyTime) {
    const float duration = (_realMaxSpeed - _launch.startSpeed) / _missileTrace->MissileProperty->SpeedUp;
    // A missile that already starts at its top speed keeps it; this also avoids a division by zero
    // below.
    if (!(duration > 0)) return;
    const float progress = std::min((flyTime - _launch.downTime) / duration, 1.0f);
    _nowSpeed = EaseOutCubic(_launch.startSpeed, _realMaxSpeed, progress);
}

void LocalTrace::Follow(float deltaTime) {
    const MissileComAttr& common = Common();
    const float distance = Vector3::Distance(_target->Position(), _transform->Position());
    const float slowness = common.TracePreBasic + _launch.traceAbility * common.TracePreDec;
    // With an exponent of 2, half of the distance gives 0.25. The minimum keeps the value from
    // rising again when the target gets away.
    _lastDisMul = std::min(_lastDisMul, std::pow(distance / _launch.targetDistance, slowness));
    if (const auto aim = AimPoint(deltaTime)) {
        const Quaternion there = Quaternion::LookRotation(*aim - _transform->Position(), _transform->Up());
        // Turning changes from `InitTraceMul` at launch to full ability near the target: with 60
        // degrees a second, a multiplier of 0.4 and a share of 0.5, it is 60 * 0.7 = 42.
        const float agility = _launch.traceAbility * Lerp(1, common.InitTraceMul, _lastDisMul);
        _transform->SetRotation(
            Quaternion::RotateTowards(_transform->Rotation(), there, agility * deltaTime));
    }
    if (HasLostTarget()) SetTargetNull(true);
}

std::optional<Vector3> LocalTrace::AimPoint(float deltaTime) const {
    const MissileComAttr& common = Common();
    const float ability = _launch.traceAbility;
    const float atLaunch =
        common.InitBasicMul + ability * common.InitMul * (1 - _launch.targetDistance * common.InitDisMul);
    const float atTarget = common.LastBasicMul + ability * common.LastMul;
    // A lead of 0 aims at where the target is now, 1 at where they would meet. From 0.2 at launch
    // to 1 at the target, a share of 0.25 gives 0.8.
    const float lead = atTarget + _lastDisMul * (atLaunch - atTarget);

    const Vector3 position = _target->Position();
    const Vector3 velocity = (position - _lastTargetPosition) / deltaTime;
    const auto time =
        TimeToMeet(position - _transform->Position(), velocity, _missileTrace->MissileProperty->Speed);
    // Without a meeting point the missile does not turn in this frame, but `Follow` still checks
    // whether the target is lost.
    if (!time) return std::nullopt;
    return position + velocity * lead * *time;
}

bool LocalTrace::HasLostTarget() const {
    const Vector3 forward = _transform->Forward(), way = _target->Position() - _transform->Position();
    // Two limits share one angle: how far the missile has turned since its straight flight, and
    // how far the target lies off its nose.
    if (Vector3::Angle(forward, _missileInitForward) >= _maxRotateAngle) return true;
    if (Vector3::Angle(forward, way) > _maxRotateAngle) return true;
    const UnitManager* attacker = _missileTrace->Attacker;
    const bool isGuided = attacker && attacker->Action->IsAlive();
    // Only outside of online games does the missile lose its target when its attacker is gone or
    // dead.
    return !isGuided && !Photon::GameRoomMgr::Inst()->IsOnlineGame();
}

void LocalTrace::SetTargetNull(bool needSendMsg) {
    _target = nullptr;
    _missileTrace->SetTaregtNullFromTrace(needSendMsg);
}
