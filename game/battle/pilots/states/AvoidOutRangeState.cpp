/*
 * Watches for a plane that is too high or too far from CenterPoint, and then claims the frames for
 * aiAvoidOutRangeSustain while it turns back. After that the position is checked again: the turn
 * is renewed if the plane is still outside, otherwise the pilot gets a new manoeuvre.
 */
#include "game/battle/pilots/states/AvoidOutRangeState.h"

#include "engine/scene/Time.h"
#include "game/battle/flight/PlayerAutoPilot.h"
#include "game/battle/pilots/AIEntity.h"
#include "game/battle/pilots/tactics/AIMoveStateBeta.h"
#include "game/battle/pilots/tactics/AIUtilities.h"
#include "game/config/EtcParam.h"

using namespace engine;

bool AvoidOutRangeState::AIExcute(AIEntity* entity) {
    constexpr float rotateSpeed = 40;
    if (entity->isInAerobatic) return false;
    if (Time::Now() < _avoidUntil) {
        AIUtilities::setRotateDirection_new2(entity, _targetRotation, rotateSpeed);
        return true;
    }
    const Vector3 position = entity->AIObj->Position();
    if (!IsInside(position)) {
        _isAvoiding = true;
        _avoidUntil = Time::Now() + EtcParam::Inst()->aiAvoidOutRangeSustain;
        // The direction is fixed when the turn begins and not corrected on the way.
        _targetRotation = Quaternion::LookRotation(PlayerAutoPilot::CenterPoint - position);
        return true;
    }
    if (_isAvoiding) AIMoveStateBeta::SwitchState(entity);
    _isAvoiding = false;
    return false;
}

bool AvoidOutRangeState::IsInside(const Vector3& position) {
    const float range = EtcParam::Inst()->aiLimitRangeXZ;
    const Vector3 way = position - PlayerAutoPilot::CenterPoint;
    // The height is compared as it is, not relative to CenterPoint, and doesn't count toward the
    // horizontal distance.
    return position.y <= EtcParam::Inst()->aiLimitY && way.x * way.x + way.z * way.z <= range * range;
}
