/*
 * Swings the petals of a tailpipe out during a boost and back at normal speed. A single damped
 * angle drives them all, and each petal applies it to its own axis with its own sign. In any other
 * status they stay as they are.
 */
#include "game/battle/flight/effects/TailpipeControl.h"

#include "engine/maths/Maths.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"

using namespace engine;

void TailpipeControl::OnCreated() { _motion = Object()->GetInParents<PlaneMotion>(); }

void TailpipeControl::Update() {
    const SpeedStatus status = _motion ? _motion->speedStatus : SpeedStatus::None;
    if (status == SpeedStatus::SpeedUp) TailpipeAnim(tailpipeAngle);
    // Once the angle is down to 0.01 degrees, the petals count as closed and are no longer
    // touched.
    if (status == SpeedStatus::Normal && _angle > 0.01f) TailpipeAnim(0);
}

void TailpipeControl::TailpipeAnim(float angle) {
    _angle = SmoothDampAngle(_angle, angle, _velocity, 0.2f, Time::Delta());
    const std::pair<const Ref<SceneObject>&, Vector3> petals[] = {
        {l1, {-_angle, 0, 0}}, {l2, {0, -_angle, 0}}, {l3, {0, _angle, 0}},
        {r1, {-_angle, 0, 0}}, {r2, {0, _angle, 0}},  {r3, {0, -_angle, 0}},
    };
    for (const auto& [petal, angles] : petals)
        if (petal) petal->SetLocalAngles(angles);
}
