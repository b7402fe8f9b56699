/*
 * Turns the plane toward its target for a second before the cannon may fire, and then fires in the
 * cannon's rhythm. The attack ends when HotTime has passed or the target no longer meets the
 * cannon's conditions, and the distance decides what comes next.
 */
#include "game/battle/pilots/states/CannonFireState.h"

#include "engine/scene/Time.h"
#include "game/battle/pilots/AIEntity.h"
#include "game/battle/pilots/AIPlaneAction.h"
#include "game/battle/pilots/tactics/AIUtilities.h"
#include "game/battle/units/WeaponProperties.h"

using namespace engine;

namespace {

constexpr float rotateTimeBeforeFire = 1;

}  // namespace

void CannonFireState::AIEnter(AIEntity* entity) {
    _isDoingCannonFire = false;
    entity->lastEnterStateTime = Time::Now();
    if (!AIUtilities::CanFireMissile(entity)) return;
    entity->lastFireMissileTime = Time::Now();
    entity->aiPlaneAction->MissileFire();
}

bool CannonFireState::AIExcute(AIEntity* entity) {
    RotateTowardCannonTarget(entity);
    if (Time::Now() <= entity->lastEnterStateTime + rotateTimeBeforeFire) return true;
    const float hotTime = entity->aiPlaneAction->CannonProperty->HotTime;
    // Example: with a HotTime of 3, the pilot only aims during the first second and leaves the
    // state 4 seconds after he entered it.
    const bool isOver = Time::Now() >= entity->lastEnterStateTime + rotateTimeBeforeFire + hotTime;
    if (isOver || !AIUtilities::isInCannonCondition(entity))
        AIUtilities::ChangeStateByDistance(entity);
    else
        cannonFire(entity);
    return true;
}

void CannonFireState::AIExit(AIEntity* entity) {
    // Only a burst that has really begun is stopped, since the state may be left while the pilot
    // is still aiming.
    if (_isDoingCannonFire) entity->aiPlaneAction->CannonFireStop();
}

void CannonFireState::RotateTowardCannonTarget(AIEntity* entity) {
    if (!_headOnTurn.Fly(entity, entity->searchRotateSpeed))
        AIUtilities::setRotateDirection_predict(entity, entity->searchRotateSpeed + 20);
}

void CannonFireState::cannonFire(AIEntity* entity) {
    if (!_rhythm.IsDue(entity->aiPlaneAction->CannonProperty->SparkInterval)) return;
    _isDoingCannonFire = true;
    entity->aiPlaneAction->CannonFire();
}
