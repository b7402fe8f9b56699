/*
 * Flies rolls, climbs and loops a frame at a time, from angles and speeds kept in the entity
 * between calls. DoRoll turns the model, while PullUp turns the plane itself for the three
 * manoeuvres that raise the nose. Loops normally finish in Level, the others directly, but all end
 * in setSpecialMoveReset, which zeroes the progress for the next one.
 */
#include "game/battle/pilots/tactics/AIAerobaticTool.h"

#include <algorithm>

#include "engine/maths/Random.h"
#include "engine/scene/Time.h"
#include "game/battle/pilots/AIEntity.h"

using namespace engine;

namespace {

/// A turn by so many degrees. It aims at `beyond` degrees more, so that it ends with some speed.
struct Turn {
    float degrees;
    float beyond;
    float time;

    bool IsDone(float turned) const { return turned > degrees; }
    /// By how many degrees to turn in this frame.
    float Step(float& turned, float& velocity) const {
        const float before = turned;
        turned = SmoothDamp(before, degrees + beyond, velocity, time, Time::Delta());
        // The last step is cut so that the steps add up to exactly the wanted degrees: from 178 to
        // 183 with a limit of 180 it returns 2, while turned keeps 183 and counts as done. Call
        // this only before the turn is done, or it would turn back.
        return std::min(turned, degrees) - before;
    }
};

/// Raises the nose by a frame. True when the turn is done.
bool PullUp(AIEntity* entity, const Turn& turn) {
    float& turned = entity->specialRotated.x;
    if (turn.IsDone(turned)) return true;
    entity->AIObj->Rotate({-turn.Step(turned, entity->specialRotateVelocity.x), 0, 0});
    if (turn.IsDone(turned)) entity->verticalRotateStartTime = Time::Now();
    return false;
}

}  // namespace

void AIAerobaticTool::DoAerobatic(AIEntity* entity, AIAerobaticType command) {
    switch (command) {
        case AIAerobaticType::left:
            return DoRoll(entity, -1);
        case AIAerobaticType::right:
            return DoRoll(entity, 1);
        case AIAerobaticType::back:
            return DoBack(entity);
        case AIAerobaticType::rapidBack:
            return DoRapidBack(entity);
        default:
            return DoTop(entity);
    }
}

void AIAerobaticTool::setSpecialMoveReset(AIEntity* entity) {
    // A refused alarm also comes here but is no finished manoeuvre, so the flag has to be read
    // before it is cleared.
    if (entity->isInAerobatic) entity->lastAerobaticFinishTime = Time::Now();
    entity->specialRotated = {};
    entity->specialRotateVelocity = {};
    entity->turnVelocity = {};
    entity->isInAerobatic = false;
    entity->isBeLocked = false;
    entity->isBeFiring = false;
}

void AIAerobaticTool::DoRoll(AIEntity* entity, float side) {
    static constexpr Turn turn{720, 90, 1};
    float& turned = entity->specialRotated.z;
    float& velocity = entity->specialRotateVelocity.z;
    if (turn.IsDone(turned)) {
        entity->horizSpeed = 0;
        // This has to precede the reset, which zeroes the velocity behind the reference.
        entity->rotateZVelocity = -side * velocity;  // the model goes on rolling a little
        return setSpecialMoveReset(entity);
    }
    entity->fighterTF->Rotate({0, 0, -side * turn.Step(turned, velocity)});
    // The slide builds up in the first roll and dies away in the second. Its damping uses the y
    // velocity, which no turn needs.
    const float aside = turned <= 360 ? 200 : 0;
    entity->horizSpeed =
        SmoothDamp(entity->horizSpeed, aside, entity->specialRotateVelocity.y, 0.5f, Time::Delta());
    entity->AIObj->Move({side * entity->horizSpeed * Time::Delta(), 0, 0});
}

void AIAerobaticTool::DoBack(AIEntity* entity) {
    if (PullUp(entity, {180, 90, 1}) && Time::Now() >= entity->verticalRotateStartTime + 1) Level(entity);
}

void AIAerobaticTool::DoRapidBack(AIEntity* entity) {
    static constexpr Turn turn{235, 90, 2.5f};
    const SceneObject* target = entity->targetTransform();
    if (!target) return setSpecialMoveReset(entity);
    const Vector3 way = target->Position() - entity->AIObj->Position();
    // A nose within 10 degrees of the target ends the pull early: 235.1 counts as done, so the
    // next frame begins to level.
    if (PullUp(entity, turn))
        Level(entity);
    else if (Vector3::Angle(entity->AIObj->Forward(), way) < 10)
        entity->specialRotated.x = turn.degrees + 0.1f;
}

void AIAerobaticTool::DoTop(AIEntity* entity) {
    if (PullUp(entity, {70, 20, 0.5f}) && Time::Now() >= entity->verticalRotateStartTime + 1)
        setSpecialMoveReset(entity);
}

void AIAerobaticTool::Level(AIEntity* entity) {
    SceneObject* plane = entity->AIObj;
    SceneObject* model = entity->fighterTF;
    const Vector3 angles = model->LocalAngles();
    const float roll = SmoothDampAngle(angles.z, 0, entity->autoAdjustVelocity.z, 0.3f, Time::Delta());
    model->SetLocalAngles({angles.x, angles.y, roll});
    // At 120 degrees a second, a plane left upside down by half a loop is upright after about 1.5
    // seconds.
    plane->SetRotation(
        Quaternion::RotateTowards(plane->Rotation(), entity->balanceRotateQua, 120 * Time::Delta()));
    if (Quaternion::Angle(plane->Rotation(), entity->balanceRotateQua) >= 0.5f) return;
    if (std::abs(DeltaAngle(roll, 0)) >= 0.5f) return;
    entity->autoAdjustVelocity = {};
    setSpecialMoveReset(entity);
}

bool AIAerobaticTool::CanSearchSpecialBack(AIEntity* entity) {
    if (Time::Now() <= entity->lastSearchSpecialBackTime + 2) return false;
    // Noted before the draw, so a failure also costs two seconds. Level 3 has a chance of 0.3 in
    // each draw.
    entity->lastSearchSpecialBackTime = Time::Now();
    return Random::Shared().Chance(0.1f * static_cast<float>(entity->intelligent));
}
