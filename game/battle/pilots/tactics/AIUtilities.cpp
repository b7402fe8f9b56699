/*
 * Answers questions about where a pilot and his target are, and turns the plane a step at a time.
 * The turning methods meet in the quaternion form of setRotateDirection_new2, which works out the
 * bank, lets Turn rotate AIObj and then rolls the model in fighterTF. The speeds of turn and bank
 * are kept in the entity between calls, so that a new goal does not make the movement jump.
 */
#include "game/battle/pilots/tactics/AIUtilities.h"

#include <limits>

#include "engine/maths/Random.h"
#include "engine/scene/Time.h"
#include "game/battle/pilots/AIEntity.h"
#include "game/battle/pilots/AIPlaneAction.h"
#include "game/battle/pilots/tactics/AIMoveStateBeta.h"
#include "game/battle/units/UnitProperty.h"
#include "game/battle/units/WeaponProperties.h"

using namespace engine;

namespace {

// Uses the target without a check, so callers must test targetTransform() first. The same holds
// for RotationToPredicted.
Vector3 WayToTarget(const AIEntity* entity) {
    return entity->targetTransform()->Position() - entity->AIObj->Position();
}

// When a link to the target's properties is missing, 0 leaves the lock distance in CanSeeTarget
// unreduced.
float GetTargetInterferMLockRng(const AIEntity* entity) {
    const UnitManager* target = entity->targetUnitManager();
    if (!target || !target->Action || !target->Action->UnitProperty) return 0;
    return target->Action->UnitProperty->InterferMLockRng;
}

float GetTargetSpeed(const AIEntity* entity) {
    const UnitManager* target = entity->targetUnitManager();
    return target && target->Action ? target->Action->GetSpeed() : 0;
}

}  // namespace

float AIUtilities::GetHeight(const AIEntity* entity) { return entity->AIObj->Position().y; }

float AIUtilities::GetSqrDisToTarget(const AIEntity* entity) {
    return entity->targetTransform() ? WayToTarget(entity).SquaredLength()
                                     : std::numeric_limits<float>::max();
}
// Without a target this is about 1.8e19, the root of the greatest float, so a test for nearness
// still fails.
float AIUtilities::GetDisToTarget(const AIEntity* entity) { return std::sqrt(GetSqrDisToTarget(entity)); }

bool AIUtilities::IsFaceTarget(const AIEntity* entity) {
    return entity->targetTransform() && Vector3::Dot(entity->AIObj->Forward(), WayToTarget(entity)) > 0;
}
bool AIUtilities::isBackOfTarget(const AIEntity* entity) {
    const SceneObject* target = entity->targetTransform();
    return target && Vector3::Dot(target->Forward(), WayToTarget(entity)) > 0;
}
bool AIUtilities::isFrontOfTarget(const AIEntity* entity) {
    const SceneObject* target = entity->targetTransform();
    if (!target) return false;
    const Vector3 forward = entity->AIObj->Forward();
    // The way is normalized because the limit is a cosine: below -0.5 the target is more than 120
    // degrees off the nose. The two headings must also differ by less than 55 degrees.
    return Vector3::Dot(forward, WayToTarget(entity).Normalized()) < -0.5f &&
           Vector3::Angle(forward, target->Forward()) < 55;
}

bool AIUtilities::isInCannonCondition(const AIEntity* entity) {
    return entity->targetTransform() && GetSqrDisToTarget(entity) < entity->enterCannonDistance &&
           Vector3::Angle(entity->AIObj->Forward(), WayToTarget(entity)) < 15;
}

bool AIUtilities::CanSeeTarget(const AIEntity* entity) {
    const MissileProperty* missile = entity->aiPlaneAction->MissileProperty;
    if (!entity->targetTransform() || !missile) return false;
    const Vector3 way = WayToTarget(entity);
    const float distance = way.Length();
    // Interference shortens the range by a share: 0.2 with a lockDistance of 1000 leaves 800.
    if (distance > entity->lockDistance * (1 - GetTargetInterferMLockRng(entity))) return false;
    // The permitted angle grows with distance, as the missile has longer to turn. Distance 1000,
    // Speed 300 and TraceAbility 20 give 1000 / 500 * 0.5 * 20 = 20 degrees.
    const float turned = distance / (missile->Speed + 200) * 0.5f * missile->TraceAbility;
    // ColliderSize is the lower bound and half of MaxRotateAngle the upper one, which wins if the
    // two conflict.
    const float widest = std::min(std::max(turned, missile->ColliderSize), missile->MaxRotateAngle * 0.5f);
    return Vector3::Angle(entity->AIObj->Forward(), way) <= widest;
}

bool AIUtilities::canSearchTime(const AIEntity* entity) {
    return entity->lastEnterTime + entity->canSearchTime < Time::Now();
}
bool AIUtilities::CanFireMissile(const AIEntity* entity) {
    // The draw is made on each call after the interval, so fireProb is the chance per call, and
    // frequent calls shorten the wait.
    return entity->lastFireMissileTime + entity->fireMissileInterval < Time::Now() &&
           Random::Shared().Chance(entity->fireProb);
}

void AIUtilities::ChangeStateByDistance(AIEntity* entity) { AIMoveStateBeta::SwitchState(entity); }

void AIUtilities::setRotateDirection_new2(AIEntity* entity, const Quaternion& destQua, float rotateSpeed) {
    // Must be read before Turn, which changes the rotation of AIObj and with it the angle that is
    // left.
    const float wanted = getRotateZ_new(entity->AIObj->Rotation(), destQua);
    Turn(entity, destQua, rotateSpeed);
    const float bank = SmoothDampAngle(entity->fighterTF->LocalAngles().z, wanted, entity->rotateZVelocity,
                                       0.6f, Time::Delta());
    entity->fighterTF->SetLocalAngles({0, 0, bank});
}

void AIUtilities::setRotateDirection_new2(AIEntity* entity, float rotateSpeed) {
    if (entity->targetTransform())
        setRotateDirection_new2(entity, Quaternion::LookRotation(WayToTarget(entity)), rotateSpeed);
}

void AIUtilities::FlyStraight(AIEntity* entity) {
    // The goal keeps the heading and drops the roll, so the yaw left is 0 and the model levels
    // out.
    setRotateDirection_new2(entity, Quaternion::LookRotation(entity->AIObj->Forward()),
                            entity->otherRotateSpeed);
}

void AIUtilities::setRotateDirection_predict(AIEntity* entity, float rotateSpeed) {
    if (entity->targetTransform()) setRotateDirection_new2(entity, RotationToPredicted(entity), rotateSpeed);
}

Quaternion AIUtilities::RotationToPredicted(const AIEntity* entity) {
    // The flight time is taken from the present distance. At distance 900 and cannonMoveSpeed 300
    // it is 3 seconds, so a target with speed 100 is aimed at 300 ahead.
    const float flight = GetDisToTarget(entity) / entity->cannonMoveSpeed;
    const Vector3 ahead = entity->targetTransform()->Forward() * (GetTargetSpeed(entity) * flight);
    return Quaternion::LookRotation(WayToTarget(entity) + ahead);
}

/// The turn speeds up and slows down gently, so that the nose neither jerks nor swings past its goal.
void AIUtilities::Turn(AIEntity* entity, const Quaternion& destQua, float rotateSpeed) {
    // A frame without duration would divide by zero below.
    if (Time::Delta() <= 0) return;
    const Quaternion now = entity->AIObj->Rotation();
    const Quaternion left = destQua * now.Inverse();
    const float angle = Quaternion::Angle(now, destQua);
    const float acceleration = 3 * rotateSpeed;
    // The least of three limits: the full speed, the speed from which the turn can still brake
    // within the angle left, and the speed that reaches the goal in this frame. With rotateSpeed
    // 60 the acceleration is 180, so braking starts below 10 degrees; at 2.5 degrees the speed is
    // sqrt(2 * 180 * 2.5) = 30.
    const float speed = std::min({rotateSpeed, std::sqrt(2 * acceleration * angle), angle / Time::Delta()});
    // A quaternion and its negative are the same rotation. With a negative w the axis belongs to
    // the long way round, so it is flipped.
    const Vector3 axis = Vector3(left.x, left.y, left.z).Normalized() * (left.w < 0 ? -1.0f : 1.0f);

    Vector3& velocity = entity->turnVelocity;
    velocity = Vector3::MoveTowards(velocity, axis * speed, acceleration * Time::Delta());
    // The axis came from destQua * now.Inverse() and is in world space, so the step has to be
    // multiplied from the left. Normalizing keeps rounding errors from adding up over many frames.
    const Quaternion step = Quaternion::AngleAxis(velocity.Length() * Time::Delta(), velocity.Normalized());
    entity->AIObj->SetRotation((step * now).Normalized());
}

float AIUtilities::getRotateZ_new(const Quaternion& preQua, const Quaternion& destQua) {
    const float left = DeltaAngle((preQua.Inverse() * destQua).EulerAngles().y, 0);
    const float size = std::abs(left);
    if (size < 10) return 0;
    // The curve meets the constant at 30 degrees, where 52 - 210 / 30 = 45; 20 degrees give 41.5.
    // The jump from 0 to 31 at 10 degrees is smoothed by SmoothDampAngle in
    // setRotateDirection_new2.
    return std::copysign(size < 30 ? 52 - 210 / size : 45, left);
}
