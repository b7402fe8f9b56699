/*
 * Entering lays out six waypoints; step one steers round them, and step two flies off on one
 * heading that is fixed at its first call.
 */
#include "game/battle/pilots/tactics/AIMs_near_leftCircle.h"

#include "game/battle/pilots/AIEntity.h"
#include "game/common/MathUtil.h"
#include "game/config/EtcParam.h"

using namespace engine;

void AIMs_near_leftCircle::AIEnter(AIEntity* entity) {
    AIMs_near::AIEnter(entity);
    getCirclePoints(entity);
    _next = 1;
    _isStepTwoStart = false;
}

void AIMs_near_leftCircle::getCirclePoints(const AIEntity* entity) {
    const SceneObject* target = entity->targetTransform();
    if (!target) return;
    const Vector3 plane = entity->AIObj->Position();
    const Vector3 from = plane - target->Position();
    const float edge = static_cast<float>(EtcParam::Inst()->aiRhombusEdge);
    const Vector3 spoke = Vector3(from.x, 0, from.z).Normalized() * edge;
    // The centre lies one edge from the plane towards the target, since a hexagon's radius equals
    // its edge. Its height is halfway: a plane at 1000 and a target at 600 give 800.
    const Vector3 centre(plane.x - spoke.x, plane.y - from.y / 2, plane.z - spoke.z);
    for (size_t i = 0; i < _nearCirclePoints.size(); ++i)
        _nearCirclePoints[i] =
            centre + MathUtil::RotateVector3(spoke, Vector3::Up, _degrees * static_cast<float>(i));
}

void AIMs_near_leftCircle::doStepOne(AIEntity* entity) {
    constexpr float pickNextWaypointDistance = 150;
    const Vector3 plane = entity->AIObj->Position();
    if (Vector3::Distance(_nearCirclePoints[_next], plane) < pickNextWaypointDistance)
        _next = (_next + 1) % _nearCirclePoints.size();
    Steer(entity, Quaternion::LookRotation(_nearCirclePoints[_next] - plane));
}

void AIMs_near_leftCircle::doStepTwo(AIEntity* entity) {
    // Taken once per entry, because a heading worked out anew on each call could change under way.
    // AIEnter clears the flag for the next entry.
    if (!_isStepTwoStart) entity->lastRunAwayQuaternion = GetRotationByMoveStateType(entity);
    _isStepTwoStart = true;
    Steer(entity, entity->lastRunAwayQuaternion);
}
