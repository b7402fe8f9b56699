#include "game/battle/pilots/states/AvoidObstacleState.h"

#include <algorithm>

#include "engine/maths/Random.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "engine/scene/Time.h"
#include "game/battle/pilots/AIPlaneAction.h"
#include "game/battle/pilots/tactics/AIMoveStateBeta.h"
#include "game/battle/pilots/tactics/AIUtilities.h"
#include "game/battle/units/BattlefieldUnitsMgr.h"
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
    plane.NowSpeed = std::max(plane.NowSpeed, plane.NormalSpeed);
    // Not all pilots look in the same frame.
    _lastDetectTime = Time::Now() - Random::Shared().Range(0.0f, detectObstacleIntervalTime);
}

bool AvoidObstacleState::AIExcute(AIEntity* entity) {
    constexpr float sustainAfterAvoiding = 6;
    if (Time::Now() > _lastDetectTime + detectObstacleIntervalTime) {
        _lastDetectTime = Time::Now();
        _targetRot = GetAvoidDir(entity);
    }
    if (_targetRot) {
        AIUtilities::setRotateDirection_new2(entity, *_targetRot, rotateSpeed);
        _isAvoiding = true;
        _sustainAfterAvoidingTo = Time::Now() + sustainAfterAvoiding;
    } else if (_isAvoiding && Time::Now() > _sustainAfterAvoidingTo) {
        _isAvoiding = false;
        AIMoveStateBeta::SwitchState(entity);
    }
    return _isAvoiding;
}

std::optional<Quaternion> AvoidObstacleState::GetAvoidDir(const AIEntity* entity) {
    if (IsLandNear(entity)) return Quaternion::Euler(-90, entity->AIObj->Angles().y, 0);
    return AwayFromUnits(entity);
}

bool AvoidObstacleState::IsLandNear(const AIEntity* entity) {
    constexpr float raycastDistance = 500;
    const SceneObject* plane = entity->AIObj;
    const Vector3 right = plane->Right(), up = plane->Up(), forward = plane->Forward();
    const auto avoidLayer =
        static_cast<uint32_t>(LayerMgr::LayerMask_Terrain() | LayerMgr::LayerMask_Water());
    const Vector3 rays[] = {forward, up, -right, right, -up};
    return std::ranges::any_of(rays, [&](const Vector3& way) {
        return Physics::Ray(plane->Position(), way, raycastDistance, avoidLayer).has_value();
    });
}

std::optional<Quaternion> AvoidObstacleState::AwayFromUnits(const AIEntity* entity) {
    constexpr float Horizon = 2, Room = 50;
    const SceneObject* plane = entity->AIObj;
    const Vector3 velocity = VelocityOf(plane, entity->aiPlaneAction);
    float nearest = Room;
    std::optional<Quaternion> away;
    for (const auto& unit : BattlefieldUnitsMgr::Inst()->GetAllUnits()) {
        if (!unit || unit == entity->aiPlaneAction->UnitManager) continue;
        const Vector3 way = unit->Object()->Position() - plane->Position();
        if (Vector3::Dot(way, velocity) <= 0) continue;  // that one has to take care
        const Vector3 approach = VelocityOf(unit->Object(), unit->Action) - velocity;
        const float time = -Vector3::Dot(way, approach) / std::max(approach.SquaredLength(), 1.0f);
        if (time <= 0 || time > Horizon) continue;
        const float miss = (way + approach * time).Length();
        if (miss >= nearest) continue;
        nearest = miss;
        away = Quaternion::LookRotation(plane->Right());
    }
    return away;
}
