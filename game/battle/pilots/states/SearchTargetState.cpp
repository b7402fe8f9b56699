/*
 * Steers toward the target until it is in sight, and then hands over to the cannon or the missile
 * state by distance. A search that lasts longer than searchTime ends in a state chosen by
 * distance. Before his first search a pilot flies straight for a random time, so that pilots don't
 * all attack at once.
 */
#include "game/battle/pilots/states/SearchTargetState.h"

#include <array>

#include "engine/core/PerRun.h"
#include "engine/maths/Random.h"
#include "engine/scene/Time.h"
#include "game/battle/pilots/AIEntity.h"
#include "game/battle/pilots/tactics/AIAerobaticState.h"
#include "game/battle/pilots/tactics/AIAerobaticTool.h"
#include "game/battle/pilots/tactics/AIUtilities.h"

using namespace engine;

float SearchTargetState::GetRandomFirstSearchWaitTime() {
    constexpr std::array firstSearchWaitTimeList{2, 4, 6, 8};
    // Shared by all pilots, so that each draw can be compared with the one before. Example: if
    // index 1 is drawn twice running, the second pilot gets index 2 and waits 6 seconds instead of
    // 4.
    static PerRun<int> lastWaitTimeIndex;
    const int count = static_cast<int>(firstSearchWaitTimeList.size());
    const int drawn = Random::Shared().Range(0, count);
    *lastWaitTimeIndex = drawn == *lastWaitTimeIndex ? (drawn + 1) % count : drawn;
    return static_cast<float>(firstSearchWaitTimeList[*lastWaitTimeIndex]);
}

void SearchTargetState::AIEnter(AIEntity* entity) {
    entity->lastEnterStateTime = Time::Now();
    // A pilot who is taken out of this state during his first wait draws a new one when he
    // returns.
    if (_isFirstEnterSearch) _firstSearchWaitTime = GetRandomFirstSearchWaitTime();
}

void SearchTargetState::AIExit(AIEntity* entity) { entity->lastEnterTime = Time::Now(); }

bool SearchTargetState::AIExcute(AIEntity* entity) {
    if (_isFirstEnterSearch) {
        if (entity->lastEnterStateTime + _firstSearchWaitTime > Time::Now()) {
            AIUtilities::FlyStraight(entity);
            return false;
        }
        _isFirstEnterSearch = false;
        // Starts the clock again, so that the first wait doesn't use up searchTime.
        entity->lastEnterStateTime = Time::Now();
    }
    // The time limit comes first, so a pilot whose time is up doesn't attack even if he sees the
    // target.
    if (Time::Now() > entity->lastEnterStateTime + entity->searchTime)
        AIUtilities::ChangeStateByDistance(entity);
    else if (AIUtilities::CanSeeTarget(entity))
        Attack(entity);
    else if (!_headOnTurn.Fly(entity, GetRotateSpeed(entity)))
        RotateTowardSearchTarget(entity);
    return true;
}

void SearchTargetState::Attack(AIEntity* entity) {
    constexpr float enterCannonStateDistance = 1400 * 1400;  // squared
    if (AIUtilities::GetSqrDisToTarget(entity) < enterCannonStateDistance)
        entity->sm.EnterFireCannonState();
    else
        entity->sm.EnterFireMissileState();
}

void SearchTargetState::RotateTowardSearchTarget(AIEntity* entity) {
    constexpr float closeDistanceSqrtm = 1000 * 1000;
    // Only a robot that is close, in front of its target and not yet in an aerobatic move may turn
    // back sharply. CanSearchSpecialBack is asked last, when all this holds.
    const bool canTurnBack = entity->isRobotAI && !entity->isInAerobatic &&
                             AIUtilities::GetSqrDisToTarget(entity) < closeDistanceSqrtm &&
                             AIUtilities::isFrontOfTarget(entity);
    if (canTurnBack && AIAerobaticTool::CanSearchSpecialBack(entity))
        AIAerobaticState::StartAerobaticMove(entity, AIAerobaticType::rapidBack);
    else
        AIUtilities::setRotateDirection_predict(entity, GetRotateSpeed(entity));
}

float SearchTargetState::GetRotateSpeed(const AIEntity* entity) {
    return entity->searchRotateSpeed * (entity->dynamicAgility ? 2 : 1);
}
