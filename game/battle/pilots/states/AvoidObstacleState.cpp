/*
 * Looks for obstacles every half second and keeps the answer in _wayOut, by which the plane is
 * steered in the frames between. While there is a way out, and for a while after it, the state
 * claims every frame, so the current state doesn't run. When that time is over it hands the pilot
 * a new manoeuvre. Land is checked before other units, so a climb wins over a sideways turn.
 */
#include "game/battle/pilots/states/AvoidObstacleState.h"

#include <algorithm>
#include <array>

#include "engine/maths/Random.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "engine/scene/Time.h"
#include "game/battle/pilots/AIEntity.h"
#include "game/battle/pilots/AIPlaneAction.h"
#include "game/battle/pilots/tactics/AIMoveStateBeta.h"
#include "game/battle/pilots/tactics/AIUtilities.h"
#include "game/battle/units/BattlefieldUnitsMgr.h"
#include "game/battle/units/UnitActionBase.h"
#include "game/common/LayerMgr.h"

using namespace engine;

namespace {

constexpr float rotateSpeed = 45;
constexpr float detectObstacleIntervalTime = 0.5f;

Vector3 VelocityOf(const SceneObject* plane, const UnitActionBase* action) {
    return plane->Forward() * action->GetSpeed();
}

}  // namespace

void AvoidObstacleState::AIEnter(AIEntity* entity) {
    PlaneProperty& plane = *entity->aiPlaneAction->PlaneProperty;
    // Raises a slow plane to NormalSpeed at once, but leaves a faster one as it is.
    plane.NowSpeed = std::max(plane.NowSpeed, plane.NormalSpeed);
    // Pilots who were created together look in different frames.
    _lastDetectTime = Time::Now() - Random::Shared().Range(0.0f, detectObstacleIntervalTime);
}

bool AvoidObstacleState::AIExcute(AIEntity* entity) {
    if (Time::Now() > _lastDetectTime + detectObstacleIntervalTime) {
        _lastDetectTime = Time::Now();
        // An empty result ends the steering, and the straight flight below takes over.
        _wayOut = GetAvoidDir(entity);
    }
    if (_wayOut) {
        AIUtilities::setRotateDirection_new2(entity, _wayOut->targetRot, rotateSpeed);
        _isAvoiding = true;
        // Pushed forward in every frame of the turn, so the time counts from the last of them.
        _sustainAfterAvoidingTo = Time::Now() + _wayOut->sustainAfterAvoiding;
        return true;
    }
    if (!_isAvoiding) return false;
    // The frame of the switch is still flown straight and claimed. The new manoeuvre gets its
    // first frame afterwards, when _isAvoiding is false.
    if (Time::Now() > _sustainAfterAvoidingTo) {
        _isAvoiding = false;
        AIMoveStateBeta::SwitchState(entity);
    }
    AIUtilities::FlyStraight(entity);
    return true;
}

std::optional<AvoidObstacleState::WayOut> AvoidObstacleState::GetAvoidDir(const AIEntity* entity) {
    const SceneObject* plane = entity->AIObj;
    // The nose goes up by the shortest way, however the plane lies.
    if (IsLandNear(entity))
        return WayOut{Quaternion::FromTo(plane->Forward(), Vector3::Up) * plane->Rotation(), 6};
    if (const auto aside = AwayFromUnits(entity)) return WayOut{Quaternion::LookRotation(*aside), 1};
    return std::nullopt;
}

bool AvoidObstacleState::IsLandNear(const AIEntity* entity) {
    constexpr float raycastDistance = 500, SecondsAhead = 2;  // a fast plane needs so much time to pull up
    const SceneObject* plane = entity->AIObj;
    const auto meetsLand = [&](const Vector3& way, float distance) {
        return Physics::Ray(plane->Position(), way, distance, LayerMgr::Ground()).has_value();
    };
    const Vector3 right = plane->Right(), up = plane->Up();
    // Example: at speed 400 the ray ahead is 800 long, while at 200 it stays at 500. The other
    // four rays are always 500.
    const float ahead = std::max(raycastDistance, SecondsAhead * entity->aiPlaneAction->GetSpeed());
    return meetsLand(plane->Forward(), ahead) ||
           std::ranges::any_of(std::array{up, -right, right, -up},
                               [&](const Vector3& way) { return meetsLand(way, raycastDistance); });
}

std::optional<Vector3> AvoidObstacleState::AwayFromUnits(const AIEntity* entity) {
    const SceneObject* plane = entity->AIObj;
    // The first unit that comes too close decides the direction, even if another is nearer.
    for (const auto& unit : BattlefieldUnitsMgr::Inst()->GetAllUnits()) {
        if (!unit || unit == entity->aiPlaneAction->UnitManager || !WillPassTooClose(entity, unit)) continue;
        // Two planes that meet turn away from each other when both turn to their own right.
        const SceneObject* other = unit->Object();
        const bool isMeeting = Vector3::Dot(plane->Forward(), other->Forward()) < 0;
        const bool isOnRight = Vector3::Dot(plane->Right(), other->Position() - plane->Position()) > 0;
        // Planes that meet both go right. Otherwise the plane turns away from the side on which
        // the other one is: left when it is on the right, and right when it is on the left.
        return isMeeting || !isOnRight ? plane->Right() : -plane->Right();
    }
    return std::nullopt;
}

// Finds the moment of closest approach, assuming that both fly straight on at their present speed.
// Example: another plane 300 ahead, both flying at 100 toward each other, closes at 200, so time
// is 300 * 200 / 40000 = 1.5 seconds and the distance then is 0, which is too close.
bool AvoidObstacleState::WillPassTooClose(const AIEntity* entity, const UnitManager* other) {
    constexpr float SecondsAhead = 2, Room = 50;
    const SceneObject* plane = entity->AIObj;
    const Vector3 velocity = VelocityOf(plane, entity->aiPlaneAction);
    const Vector3 way = other->Object()->Position() - plane->Position();
    if (Vector3::Angle(way, velocity) > 120) return false;  // the other one is behind, and keeps clear itself
    const Vector3 approach = VelocityOf(other->Object(), other->Action) - velocity;
    // The lower limit of 1 avoids a division by zero when both have the same velocity. Time is
    // then 0, which counts as no danger.
    const float time = -Vector3::Dot(way, approach) / std::max(approach.SquaredLength(), 1.0f);
    return time > 0 && time < SecondsAhead && (way + approach * time).Length() < Room;
}
