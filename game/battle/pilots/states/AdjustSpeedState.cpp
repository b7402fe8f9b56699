/*
 * Eases the plane's NowSpeed toward a wanted speed that is worked out anew in each frame, from the
 * target, a chasing player and the current manoeuvre, in that order. It never claims the frame, so
 * the states after it still run.
 */
#include "game/battle/pilots/states/AdjustSpeedState.h"

#include "engine/scene/Time.h"
#include "game/battle/pilots/AIEntity.h"
#include "game/battle/pilots/AIPlaneAction.h"
#include "game/battle/pilots/tactics/AIMoveStateBeta.h"
#include "game/battle/pilots/tactics/AIUtilities.h"
#include "game/battle/units/BattlefieldUnitsMgr.h"
#include "game/battle/units/UnitProperty.h"

using namespace engine;

bool AdjustSpeedState::AIExcute(AIEntity* entity) {
    float& speed = entity->aiPlaneAction->PlaneProperty->NowSpeed;
    const float smoothTime = entity->targetTransform() ? 0.5f : 2;
    // The reference writes straight into the plane's property. The entity keeps speedUpVelocity,
    // since SmoothDamp needs its rate of change from the frame before.
    speed = SmoothDamp(speed, WantedSpeed(entity), entity->speedUpVelocity, smoothTime, Time::Delta());
    return false;
}

float AdjustSpeedState::WantedSpeed(const AIEntity* entity) {
    constexpr float closeDistance = 200 * 200;  // squared
    const PlaneProperty& plane = *entity->aiPlaneAction->PlaneProperty;
    const SceneObject* target = entity->targetTransform();
    if (!target) return plane.NormalSpeed;

    const bool isBehind = !AIUtilities::IsFaceTarget(entity);
    const float angle = Vector3::Angle(entity->AIObj->Forward(), target->Forward());
    // Within 200, a plane that doesn't face its target hurries away, while one that faces it on a
    // similar heading slows down so as not to overshoot.
    if (AIUtilities::GetSqrDisToTarget(entity) < closeDistance) {
        if (isBehind) return plane.MaxSpeed;
        if (angle < 60) return plane.MinSpeed;
    }
    if (isBehind && angle < 30 && IsPlayerChasing(entity)) return plane.MaxSpeed;
    // The cast gives null both when there is no current state and when it isn't a manoeuvre, and
    // the speed is then NormalSpeed.
    const auto* move = dynamic_cast<const AIMoveStateBeta*>(entity->sm.getCurrentState());
    return move && move->IsSpeedUp() ? move->SpeedScale() * plane.NormalSpeed : plane.NormalSpeed;
}

bool AdjustSpeedState::IsPlayerChasing(const AIEntity* entity) {
    const UnitManager* target = entity->targetUnitManager();
    return target && target->UnitType == UnitType::PlayerPlane && target->Action->IsSpeedUp() &&
           entity->aiPlaneAction->Camp != BattlefieldUnitsMgr::Inst()->PlayerCamp();
}
