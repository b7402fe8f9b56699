/*
 * Moves two angles towards the tilt that the held keys ask for, at a limited speed, and turns them
 * into gravity along the screen's axes.
 */
#include "engine/input/KeyTilt.h"

#include "engine/input/Input.h"
#include "engine/maths/Quaternion.h"

namespace engine {

namespace {
/// The device's pose at rest: 0 lies flat, 90 stands upright.
constexpr float RestAngle = 45;
constexpr float MostAngle = 25;
constexpr float DegreesPerSecond = 90;

float Pull(std::string_view arrow, std::string_view letter) {
    return Input::IsKeyDown(arrow) || Input::IsKeyDown(letter) ? MostAngle : 0;
}
}  // namespace

Vector3 KeyTilt::Follow(float seconds) {
    const float step = DegreesPerSecond * seconds;
    // Opposite keys cancel out, and the angle then returns to 0.
    _angles.x = MoveTowards(_angles.x, Pull("Right", "D") - Pull("Left", "A"), step);
    _angles.y = MoveTowards(_angles.y, Pull("Up", "W") - Pull("Down", "S"), step);
    const float roll = _angles.x * ToRadians, pitch = (RestAngle - _angles.y) * ToRadians;
    // At rest roll is 0 and pitch 45 degrees, which gives about (0, -0.71, -0.71).
    return {std::sin(roll), -std::sin(pitch) * std::cos(roll), -std::cos(pitch) * std::cos(roll)};
}

}  // namespace engine
