/*
 * Step one leads to a point 1500 ahead of the target, turned aside by _aside; step two asks for
 * its heading anew on each call.
 */
#include "game/battle/pilots/tactics/AIMs_near_leftFlee.h"

#include "engine/maths/Random.h"
#include "game/battle/pilots/AIEntity.h"

using namespace engine;

void AIMs_near_leftFlee::AIEnter(AIEntity* entity) {
    AIMs_near::AIEnter(entity);
    // Drawn once per entry, as a new angle on each call would make the heading jump. A _side of -1
    // gives -70 to -30 degrees.
    _aside = _side * Random::Shared().Range(30.0f, 70.0f);
}

void AIMs_near_leftFlee::doStepOne(AIEntity* entity) {
    const SceneObject* target = entity->targetTransform();
    if (!target) return;
    const Vector3 forward = target->Forward();
    const Vector3 ahead = target->Position() + 1500 * Vector3(forward.x, 0, forward.z);
    Steer(entity,
          Quaternion::LookRotation(ahead - entity->AIObj->Position()) * Quaternion::Euler(0, _aside, 0));
}

void AIMs_near_leftFlee::doStepTwo(AIEntity* entity) { Steer(entity, GetRotationByMoveStateType(entity)); }
