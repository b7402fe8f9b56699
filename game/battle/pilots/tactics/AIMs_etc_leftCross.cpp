/*
 * Flies a pass in two stages: towards a point 300 to the side of the target, then slantwise across
 * its way. _side mirrors both stages, and _stageSustain limits each of them anew. Without a target
 * nothing steers the plane, and only the time limits apply.
 */
#include "game/battle/pilots/tactics/AIMs_etc_leftCross.h"

#include "engine/scene/Time.h"
#include "game/battle/pilots/AIEntity.h"
#include "game/common/MathUtil.h"

using namespace engine;

void AIMs_etc_leftCross::AIEnter(AIEntity* entity) {
    AIMoveStateBeta::AIEnter(entity);
    _isAcross = false;
    _stageSustain = 0;
}

void AIMs_etc_leftCross::Fly(AIEntity* entity) {
    _stageSustain += Time::Delta();
    if (_isAcross)
        CutAcross(entity);
    else
        Overtake(entity);
}

void AIMs_etc_leftCross::Overtake(AIEntity* entity) {
    if (const SceneObject* target = entity->targetTransform()) {
        const Vector3 beside = target->Position() + target->Right() * (_side * 300);
        Steer(entity, Quaternion::LookRotation(beside - entity->AIObj->Position()));
    }
    const int area = DetectTargetArea(entity);
    // Areas 7 and 2 lie 45 to 90 degrees off the target's nose, where the plane is far enough
    // ahead to cut in.
    const int besideFront = _side < 0 ? 7 : 2;
    const int otherFront = _side < 0 ? 2 : 7;
    if (area == besideFront) {
        _isAcross = true;
        _stageSustain = 0;
    } else if (_stageSustain > 12 || area == otherFront || area == 1 || area == 8) {
        SwitchState(entity);
    }
}

void AIMs_etc_leftCross::CutAcross(AIEntity* entity) {
    // The angle is 45 from the left and -45 from the right, and follows the target's heading in
    // every frame.
    if (const SceneObject* target = entity->targetTransform())
        Steer(entity,
              Quaternion::LookRotation(MathUtil::RotateVector3(target->Forward(), Vector3::Up, -45 * _side)));
    if (_stageSustain > 4) SwitchState(entity);
}
