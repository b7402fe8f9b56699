/*
 * Measures how far gravity has swung from the neutral pose, as angles against two axes that
 * setNeutralVector fixes, and limits them to the maximum tilt.
 */
#include "game/battle/flight/FlightAcceleration.h"

#include <algorithm>

#include "engine/input/Input.h"

using namespace engine;

void FlightAcceleration::setNeutralVector() {
    const Vector3 ay = Input::RestAcceleration();
    _state->az = Vector3::Cross(ay, Vector3::Right).Normalized();
    _state->ax = Vector3::Cross(_state->az, ay).Normalized();
}

Vector3 FlightAcceleration::getAccelerator2() {
    const Vector3 down = Input::Acceleration().Normalized();
    const auto angle = [&](const Vector3& axis) {
        // Rounding can push the product slightly past 1, where asin would yield NaN.
        return std::asin(std::clamp(Vector3::Dot(down, axis), -1.0f, 1.0f));
    };
    return {angle(_state->ax), -angle(_state->az), 0};
}

Vector3 FlightAcceleration::ClampAccelerator(const Vector3& angles) {
    const Vector3& max = _state->max;
    return {std::clamp(angles.x, -max.x, max.x), std::clamp(angles.y, -max.y, max.y), 0};
}
