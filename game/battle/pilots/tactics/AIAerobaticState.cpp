/*
 * Turns a missile alarm into an evasive manoeuvre. While none is flown, IsAware times the alarm,
 * and the subclass then starts a manoeuvre, ends the alarm or waits. Once isInAerobatic is set,
 * frames go to AIAerobaticTool instead, until its reset clears the flag. The progress is kept in
 * the entity, not in the state.
 */
#include "game/battle/pilots/tactics/AIAerobaticState.h"

#include <array>

#include "engine/maths/Random.h"
#include "engine/scene/Time.h"
#include "game/battle/pilots/AIEntity.h"
#include "game/battle/pilots/tactics/AIAerobaticTool.h"
#include "game/battle/pilots/tactics/AIUtilities.h"

using namespace engine;

bool AIAerobaticState::AIExcute(AIEntity* entity) {
    if (!entity->isInAerobatic) {
        JudgeMissileFire(entity);
        return false;
    }
    DoAerobaticMove(entity);
    return true;
}

void AIAerobaticState::StartAerobaticMove(AIEntity* entity, AIAerobaticType command) {
    entity->isInAerobatic = true;
    entity->currentSpecialBehaviour = command;
    // Saved now because a loop changes Forward: Level later turns the plane to this reversed
    // heading.
    entity->balanceRotateQua = Quaternion::LookRotation(-entity->AIObj->Forward());
}

void AIAerobaticState::DoAerobaticMove(AIEntity* entity) {
    AIAerobaticTool::DoAerobatic(entity, entity->currentSpecialBehaviour);
}

bool AIAerobaticState::IsAware(AIEntity* entity, float seconds) {
    // The clock starts once per alarm: isBeLocked keeps later frames from restarting it, until
    // setSpecialMoveReset clears it.
    if (entity->isBeFiring && !entity->isBeLocked) {
        entity->isBeLocked = true;
        entity->aerobaticAwareTime = Time::Now();
    }
    return entity->isBeLocked && Time::Now() > entity->aerobaticAwareTime + seconds;
}

void AIAerobaticStateGeneral::JudgeMissileFire(AIEntity* entity) {
    if (!IsAware(entity, entity->aerobaticReactDelay)) return;
    // There is one draw per alarm. When it fails, the reset clears the alarm, so the pilot does
    // not draw for it again.
    if (Random::Shared().Chance(entity->enterAerobaticProb))
        StartAerobaticMove(entity, ChooseAerobaticCmd());
    else
        AIAerobaticTool::setSpecialMoveReset(entity);
}

AIAerobaticType AIAerobaticStateGeneral::ChooseAerobaticCmd() {
    using enum AIAerobaticType;
    static constexpr std::array<AIAerobaticCmd, 4> aerobaticCmdList{
        {{left, 0.35f}, {right, 0.35f}, {back, 0.2f}, {top, 0.1f}}};
    float drawn = Random::Shared().Unit();
    // A draw of 0.8 becomes 0.45 after left and 0.1 after right, which is below 0.2, so it means
    // back.
    for (const auto& [command, prop] : aerobaticCmdList) {
        if (drawn < prop) return command;
        drawn -= prop;
    }
    return top;
}

void AIAerobaticStateRobot::DoAerobaticMove(AIEntity* entity) {
    if (AIUtilities::isInCannonCondition(entity))
        AIUtilities::Turn(entity, AIUtilities::RotationToPredicted(entity), entity->searchRotateSpeed);
    AIAerobaticState::DoAerobaticMove(entity);
}

void AIAerobaticStateRobot::JudgeMissileFire(AIEntity* entity) {
    if (!IsAware(entity, 0.1f)) return;
    if (!entity->beFiringMissileTF) return AIAerobaticTool::setSpecialMoveReset(entity);  // it has exploded
    if (!entity->targetTransform()) return;
    const SceneObject* plane = entity->AIObj;
    const Vector3 way = entity->beFiringMissileTF->Position() - plane->Position();
    const bool isAhead = Vector3::Dot(way, plane->Forward()) > 0;
    // The alarm stays on here, so a missile that is still far away or behind is judged again in
    // the next frame.
    if (!isAhead || way.SquaredLength() >= entity->beFiringAwareDistance) return;
    const bool isRight = Vector3::Dot(way, plane->Right()) > 0;
    StartAerobaticMove(entity, isRight ? AIAerobaticType::left : AIAerobaticType::right);
}
