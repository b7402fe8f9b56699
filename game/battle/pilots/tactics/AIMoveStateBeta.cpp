/*
 * Runs what the manoeuvres between attacks share. Entry fixes the speed and turn rate from the
 * table row of _msType; then each frame either leaves for the search state or lets the subclass
 * fly. Subclasses turn with Steer and ask for a switch when they are through, and the next
 * manoeuvre is drawn by the pilot's level, distance, area and height.
 */
#include "game/battle/pilots/tactics/AIMoveStateBeta.h"

#include "engine/scene/Time.h"
#include "game/battle/pilots/AIEntity.h"
#include "game/battle/pilots/tactics/AIMoveStateParamMgr.h"
#include "game/battle/pilots/tactics/AIUtilities.h"

using namespace engine;

const AIMoveStateParam* AIMoveStateBeta::Param() const {
    return AIMoveStateParamMgr::Inst()->GetParam(_msType);
}

void AIMoveStateBeta::AIEnter(AIEntity* entity) {
    JudgeSpeedUp(entity);
    ResetRotateSpeed(entity);
    entity->lastEnterStateTime = Time::Now();
}

void AIMoveStateBeta::AIExit(AIEntity*) { _isSpeedUp = false; }

bool AIMoveStateBeta::AIExcute(AIEntity* entity) {
    if (AIUtilities::canSearchTime(entity)) {
        entity->sm.EnterSearchTargetState();
        return false;
    }
    Fly(entity);
    return true;
}

/// Weaker pilots fly faster when they leave their target. Those who cross its way always fly faster.
void AIMoveStateBeta::JudgeSpeedUp(const AIEntity* entity) {
    using enum AIMoveStateType;
    _isSpeedUp = false;
    const AIMoveStateParam* param = Param();
    if (!param) return;
    const int level = entity->intelligent;
    const bool isFlight = param->trend == AIMoveStateParam::Trend::Farther && level <= 4;
    // Level 1 speeds up only at mid distance, levels 2 to 4 also near the target, and from 5 on
    // only the crosses do.
    const bool isNear = param->disFlag == AIMoveStateParam::Distance::Near && level >= 2;
    _isSpeedUp = _msType == etc_leftCross || _msType == etc_rightCross ||
                 (isFlight && (isNear || param->disFlag == AIMoveStateParam::Distance::Mid));
    _speedScale = param->speedScale;
}

void AIMoveStateBeta::ResetRotateSpeed(const AIEntity* entity) {
    const AIMoveStateParam* param = entity->dynamicAgility ? Param() : nullptr;
    _rotateSpeed = param ? entity->searchRotateSpeed * param->agilityScale : entity->otherRotateSpeed;
}

void AIMoveStateBeta::Steer(AIEntity* entity, const Quaternion& heading) const {
    AIUtilities::setRotateDirection_new2(entity, heading, _rotateSpeed);
}

Quaternion AIMoveStateBeta::GetRotationByMoveStateType(const AIEntity* entity) const {
    const AIMoveStateParam* param = Param();
    if (!param) return entity->AIObj->Rotation();
    const bool isBehind = param->relFlag && AIUtilities::isBackOfTarget(entity);
    const Vector3& beside = isBehind ? param->rotAtBak : param->rotAtFwd;
    // Only the yaw is relative; the pitch is absolute and the wings are level. A reference of 90
    // with an offset of 45 gives a heading of 135.
    return Quaternion::Euler(beside.x, ReferenceYaw(entity, *param) + beside.y, 0);
}

/// The heading of the target. Without a target the pilot flies as if one were far ahead, with his own
/// heading.
float AIMoveStateBeta::ReferenceYaw(const AIEntity* entity, const AIMoveStateParam& param) {
    const SceneObject* target = entity->targetTransform();
    // The plane is behind the imagined target, so the way from that target to the plane is its own
    // heading turned round: 30 becomes 210.
    if (!target) return entity->AIObj->Angles().y + (param.rotFlag ? 180 : 0);
    if (!param.rotFlag) return target->Angles().y;
    // With this reference an offset of 0 leads straight away from the target, and 180 towards it.
    return Quaternion::LookRotation(entity->AIObj->Position() - target->Position()).EulerAngles().y;
}

void AIMoveStateBeta::SwitchState(AIEntity* entity) {
    static constexpr std::array crosses{AIMoveStateType::etc_leftCross, AIMoveStateType::etc_rightCross};
    SwitchStateWithout(entity,
                       AIUtilities::IsFaceTarget(entity) ? std::span<const AIMoveStateType>() : crosses);
}

void AIMoveStateBeta::SwitchStateWithout(AIEntity* entity, std::span<const AIMoveStateType> ignoreList) {
    const AIMoveStateParam* next = AIMoveStateParamMgr::Inst()->GetParamWithout(
        ignoreList, entity->intelligent, AIUtilities::GetSqrDisToTarget(entity), DetectTargetArea(entity),
        AIUtilities::GetHeight(entity));
    if (next) entity->sm.ChangeMoveToState(next->msType);
}

int AIMoveStateBeta::DetectTargetArea(const AIEntity* entity) {
    return DetectTargetArea(entity->AIObj, entity->targetTransform());
}

int AIMoveStateBeta::DetectTargetArea(const SceneObject* plane, const SceneObject* target) {
    if (!plane || !target) return 0;
    // Height is dropped, so a plane far above the target still gets an area by its place on the
    // map.
    const auto level = [](const Vector3& v) { return Vector3(v.x, 0, v.z); };
    const Vector3 way = level(plane->Position() - target->Position());
    const float angle = Vector3::Angle(level(target->Forward()), way);
    // Each area covers 45 degrees. An angle of 100 gives 2, so area 3 on the right or 6 on the
    // left; exactly 180 would give 4 and is held at 3. A plane straight ahead or behind counts as
    // left.
    const int fromAhead = std::min(static_cast<int>(angle / 45), 3);
    return Vector3::Dot(level(target->Right()), way) > 0 ? 1 + fromAhead : 8 - fromAhead;
}
