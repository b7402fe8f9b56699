/*
 * Claims the frames for a climb of fixed duration once the plane is below 500. The height isn't
 * looked at again until that time is over, and then either another climb begins or the pilot gets
 * a new manoeuvre.
 */
#include "game/battle/pilots/states/AvoidTerrianByHeightState.h"

#include "engine/scene/Time.h"
#include "game/battle/pilots/AIEntity.h"
#include "game/battle/pilots/tactics/AIMoveStateBeta.h"
#include "game/battle/pilots/tactics/AIUtilities.h"
#include "game/config/EtcParam.h"

using namespace engine;

bool AvoidTerrianByHeightState::AIExcute(AIEntity* entity) {
    constexpr float awareHeight = 500;
    if (Time::Now() < _avoidUntil) {
        AIUtilities::setRotateDirection_new2(entity, _targetRot, entity->searchRotateSpeed);
        return true;
    }
    if (AIUtilities::GetHeight(entity) < awareHeight) {
        _isAvoiding = true;
        _avoidUntil = Time::Now() + EtcParam::Inst()->aiAvoidTerrainHeightStateSustain;
        // Pitches the nose straight up and keeps the present heading.
        _targetRot = Quaternion::Euler(-90, entity->AIObj->Angles().y, 0);
        return true;
    }
    if (_isAvoiding) AIMoveStateBeta::SwitchState(entity);
    _isAvoiding = false;
    return false;
}
