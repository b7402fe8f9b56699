/*
 * Works out a PlaneMotion from what a plane is seen to do. Each frame it compares the plane's
 * speed with its normal speed, and the direction of its nose with that of the frame before. The
 * turn, as a share of what the plane can turn in that time, stands in for the stick.
 */
#include "game/battle/flight/effects/SeenMotion.h"

#include <algorithm>
#include <cmath>

#include "engine/maths/Maths.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "game/battle/units/UnitProperty.h"

using namespace engine;

// Without this, the first frame would measure a turn from an outdated rotation.
void SeenMotion::OnEnabled() { _lastRotation = Object()->Rotation(); }

void SeenMotion::Update() {
    if (!_action) _action = Object()->Get<PlaneActionBase>();
    // A frame without duration would make fullTurn 0, and MeasureTurn divides by it.
    if (!_action || Time::Delta() <= 0) return;
    MeasureSpeed();
    MeasureTurn();
}

void SeenMotion::MeasureSpeed() {
    constexpr float Much = 1.1f, Little = 0.9f;
    speed = _action->GetSpeed() / _action->PlaneProperty->NormalSpeed;
    // From 0.9 to 1.1 the speed counts as normal, so small changes don't alter the flames.
    speedStatus = speed > Much     ? SpeedStatus::SpeedUp
                  : speed < Little ? SpeedStatus::SpeedDown
                                   : SpeedStatus::Normal;
}

void SeenMotion::MeasureTurn() {
    // Where the nose points now, seen from where it pointed a frame ago.
    const Quaternion rotation = Object()->Rotation();
    const Vector3 nose = _lastRotation.Inverse() * (rotation * Vector3::Forward);
    const float fullTurn = _action->PlaneProperty->RotateSpeed * ToRadians * Time::Delta();
    // At a RotateSpeed of 60 and a frame of 0.02 seconds, fullTurn is 1.2 degrees; a nose that
    // moved 0.6 degrees to the right gives x = 0.5. A rising nose gives a negative y.
    stick = {Clamp(std::atan2(nose.x, nose.z) / fullTurn, -1.0f, 1.0f),
             Clamp(-std::atan2(nose.y, nose.z) / fullTurn, -1.0f, 1.0f)};
    push = std::min(std::abs(stick.x) + std::abs(stick.y), 1.0f);
    _lastRotation = rotation;
}
