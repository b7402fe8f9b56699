#include "game/battle/pilots/tactics/AIMs_near_leftSpiral.h"

#include "game/battle/pilots/AIEntity.h"
#include "game/battle/pilots/tactics/AIUtilities.h"
#include "game/config/EtcParam.h"

namespace {

/// Whether the pilot keeps his heading while the target turns, as the best robots do.
bool UseFixedRotation(const AIEntity* entity) {
    return entity->isRobotAI && entity->intelligent >= EtcParam::Inst()->robotFixedRotateThreshold;
}

}  // namespace

void AIMs_near_leftSpiral::doStepOne(AIEntity* entity) {
    AIUtilities::setRotateDirection_new2(entity, RotateSpeed());
    entity->lastRunAwayQuaternion = GetRotationByMoveStateType(entity);
}

void AIMs_near_leftSpiral::doStepTwo(AIEntity* entity) {
    if (!UseFixedRotation(entity)) entity->lastRunAwayQuaternion = GetRotationByMoveStateType(entity);
    Steer(entity, entity->lastRunAwayQuaternion);
}
