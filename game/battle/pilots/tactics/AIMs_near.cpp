/*
 * Each call picks the step from the seconds since the state was entered, and calls SwitchState
 * after both durations.
 */
#include "game/battle/pilots/tactics/AIMs_near.h"

#include "engine/scene/Time.h"
#include "game/battle/pilots/AIEntity.h"

void AIMs_near::Fly(AIEntity* entity) {
    const double since = engine::Time::Now() - entity->lastEnterStateTime;
    if (since <= _stepOneSustain)
        doStepOne(entity);
    else
        doStepTwo(entity);
    if (since > _stepOneSustain + _stepTwoSustain) SwitchState(entity);
}
