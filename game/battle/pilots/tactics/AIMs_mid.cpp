/*
 * Flies manoeuvres at mid distance, and keeps the pilot on one side of the target for a while. The
 * list of the side to avoid is kept in the entity, so it outlasts single manoeuvres, and each
 * switch draws from what it leaves.
 */
#include "game/battle/pilots/tactics/AIMs_mid.h"

#include <array>

#include "engine/maths/Random.h"
#include "engine/scene/Time.h"
#include "game/battle/pilots/AIEntity.h"

using namespace engine;

namespace {

using enum AIMoveStateType;
// A left manoeuvre missing here would be taken for a right one.
constexpr std::array leftSideCategory{mid_leftHoriz, mid_leftHorizIn, mid_leftHorizOut,
                                      mid_leftTop,   mid_leftTopIn,   mid_leftTopOut,
                                      mid_leftDown,  mid_leftDownIn,  mid_leftDownOut};
constexpr std::array rightSideCategory{mid_rightHoriz, mid_rightHorizIn, mid_rightHorizOut,
                                       mid_rightTop,   mid_rightTopIn,   mid_rightTopOut,
                                       mid_rightDown,  mid_rightDownIn,  mid_rightDownOut};

}  // namespace

void AIMs_mid::AIEnter(AIEntity* entity) {
    AIMoveStateGen::AIEnter(entity);
    // Replaces the duration that the base class set, so the level's scale does not apply.
    sustainTime = GetRandomSustainTime();
    ResetIgnoreStateList(entity);
}

void AIMs_mid::Fly(AIEntity* entity) {
    if (Time::Now() > entity->lastEnterStateTime + sustainTime) {
        ResetIgnoreStateList(entity);
        SwitchStateWithout(entity, entity->ignoreStateList);
    }
    Steer(entity, entity->lastRunAwayQuaternion);
}

/// From time to time the pilot may change the side.
void AIMs_mid::ResetIgnoreStateList(AIEntity* entity) const {
    if (!entity->ignoreStateList.empty()) {
        if (Time::Now() <= entity->lastChangeDirectionTime + entity->changeDirectionTime) return;
        // Set before the draw, so when the side is kept, the next chance comes only after another
        // changeDirectionTime.
        entity->lastChangeDirectionTime = Time::Now();
        if (Random::Shared().Chance(0.5f)) return;
    }
    // Blocks the side flown now, so that the next draw favours the other one.
    const bool isLeft = std::ranges::find(leftSideCategory, MSType()) != leftSideCategory.end();
    entity->ignoreStateList = isLeft ? leftSideCategory : rightSideCategory;
}
