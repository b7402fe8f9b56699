/*
 * Fixes a heading and a duration on entry, then steers to that heading, whatever the target does
 * meanwhile, and asks for another manoeuvre when the time is over.
 */
#include "game/battle/pilots/tactics/AIMoveStateGen.h"

#include "engine/maths/Random.h"
#include "engine/scene/Time.h"
#include "game/battle/pilots/AIEntity.h"
#include "game/battle/pilots/tactics/AIMoveStateParamMgr.h"

using namespace engine;

void AIMoveStateGen::AIEnter(AIEntity* entity) {
    AIMoveStateBeta::AIEnter(entity);
    // A drawn duration of 5 with a scale of 1.2 lasts 6 seconds.
    sustainTime =
        GetRandomSustainTime() * AIMoveStateParamMgr::Inst()->GetAiSustainScale(entity->intelligent);
    entity->lastRunAwayQuaternion = GetRotationByMoveStateType(entity);
}

void AIMoveStateGen::Fly(AIEntity* entity) {
    if (Time::Now() > entity->lastEnterStateTime + sustainTime) SwitchState(entity);
    Steer(entity, entity->lastRunAwayQuaternion);
}

float AIMoveStateGen::GetRandomSustainTime() const {
    const AIMoveStateParam* param = Param();
    // Without durations the manoeuvre is over as soon as the clock moves on.
    if (!param || param->sustains.empty()) return 0;
    return param->sustains[Random::Shared().Range(0, static_cast<int>(param->sustains.size()))];
}
