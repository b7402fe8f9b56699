/*
 * Notices when the target comes within 200 and decides at that moment whether the pilot can still
 * aim or has to turn against the target's heading. The decision holds until the distance has been
 * 200 or more again, so Fly has to be called regularly, and with a target present.
 */
#include "game/battle/pilots/states/HeadOnTurn.h"

#include "game/battle/pilots/AIEntity.h"
#include "game/battle/pilots/AIPlaneAction.h"
#include "game/battle/pilots/tactics/AIUtilities.h"

using namespace engine;

bool HeadOnTurn::Fly(AIEntity* entity, float rotateSpeed) {
    constexpr float VeryNear = 200;
    const bool wasVeryNear = _isVeryNear;
    _isVeryNear = AIUtilities::GetDisToTarget(entity) < VeryNear;
    if (_isVeryNear && !wasVeryNear) {
        _isVeryNearRotating = !CanAimInTime(entity, rotateSpeed);
        _veryNearRotation = Quaternion::LookRotation(-entity->targetTransform()->Forward());
    }
    if (!_isVeryNear || !_isVeryNearRotating) return false;
    AIUtilities::setRotateDirection_new2(entity, _veryNearRotation, rotateSpeed);
    return true;
}

bool HeadOnTurn::CanAimInTime(const AIEntity* entity, float rotateSpeed) {
    const UnitManager* target = entity->targetUnitManager();
    const float targetSpeed = target && target->Action ? target->Action->GetSpeed() : 0;
    if (targetSpeed == 0) return true;
    // Takes the two speeds together, as if they flew at each other. Example: 200 apart at 100 each
    // leaves 1 second, so with a rotateSpeed of 45 an angle of up to 45 can be managed.
    const float meetTime =
        AIUtilities::GetDisToTarget(entity) / (targetSpeed + entity->aiPlaneAction->GetSpeed());
    const float angle = Vector3::Angle(-entity->targetTransform()->Forward(), entity->AIObj->Forward());
    return angle <= meetTime * rotateSpeed;
}
