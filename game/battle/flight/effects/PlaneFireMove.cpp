/*
 * Throws a piece off at a random angle and speed, then bends its path towards straight down by at
 * most 10 degrees a second. It moves along its own forward axis, so turning the piece is what
 * curves its flight.
 */
#include "game/battle/flight/effects/PlaneFireMove.h"

#include "engine/maths/Random.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "game/common/Extensions.h"

using namespace engine;

void PlaneFireMove::OnEnabled() {
    constexpr float Spread = 60;
    _speed = Random::Shared().Range(100.0f, 200.0f);
    Object()->SetLocalAngles(Random::Shared().InSphere() * Spread);
}

void PlaneFireMove::Update() {
    constexpr float DegreesPerSecond = 10;
    static const Quaternion down = Quaternion::LookRotation(-Vector3::Up);
    Object()->SetRotation(
        Quaternion::RotateTowards(Object()->Rotation(), down, DegreesPerSecond * Time::Delta()));
    Object()->Move({0, 0, _speed * Time::Delta()});
}

void PlaneFireMove::OnDisabled() { Extensions::LocalIdentity(Object()); }
