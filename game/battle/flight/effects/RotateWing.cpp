/*
 * Swings a wing about its y axis to an angle that depends on the plane's speed status. Update
 * picks the angle and the damping time, and RotateTo eases towards it. Without a PlaneMotion above
 * it, or with status None, the wing holds still.
 */
#include "game/battle/flight/effects/RotateWing.h"

#include "engine/maths/Maths.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"

using namespace engine;

void RotateWing::OnCreated() {
    _motion = Object()->GetInParents<PlaneMotion>();
    _currentAngle = normalAngle;
    RotateTo(normalAngle, 0);
}

void RotateWing::Update() {
    switch (_motion ? _motion->speedStatus : SpeedStatus::None) {
        case SpeedStatus::SpeedUp:
            return RotateTo(speedAngle, 0.5f);
        case SpeedStatus::SpeedDown:
            return RotateTo(slowAngle, 0.17f);
        case SpeedStatus::Normal:
            return RotateTo(normalAngle, 0.2f);
        case SpeedStatus::None:
            return;
    }
}

void RotateWing::RotateTo(float angle, float seconds) {
    _currentAngle = SmoothDampAngle(_currentAngle, angle, _velocity, seconds, Time::Delta());
    Vector3 angles = Object()->LocalAngles();
    // _currentAngle is kept as for a left wing and mirrored here: -35 stays -35 on the left and
    // becomes 35 on the right.
    angles.y = isLeft ? _currentAngle : -_currentAngle;
    Object()->SetLocalAngles(angles);
}
