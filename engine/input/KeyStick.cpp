#include "engine/input/KeyStick.h"

#include "engine/input/Input.h"
#include "engine/maths/Quaternion.h"
#include "engine/render/Screen.h"

namespace engine {

namespace {
constexpr float SecondsToTheEnd = 0.28f;
/// How far the mouse moves from the middle to the end, as a part of the screen's height.
constexpr float MouseWay = 0.2f;
/// The device's pose at rest: 0 lies flat, 90 stands upright.
constexpr float RestAngle = 45;
constexpr float MostAngle = 25;

float Pull(size_t key) {
    return Input::IsKeyDown(KeyStick::Letters[key]) || Input::IsKeyDown(KeyStick::Arrows[key]) ? 1 : 0;
}
}  // namespace

void KeyStick::Follow(float seconds) {
    for (const InputEvent& event : Input::Events())
        if (event.kind == InputKind::KeyDown && event.text == MouseButton) _grip = event.position;
    Input::IsKeyDown(MouseButton) ? FollowMouse() : FollowKeys(seconds);
}

void KeyStick::FollowMouse() {
    const Vector2 way =
        (Input::PointerPosition() - _grip) / (MouseWay * static_cast<float>(Screen::Height()));
    _push = {Clamp(way.x, -1.0f, 1.0f), Clamp(way.y, -1.0f, 1.0f)};
}

void KeyStick::FollowKeys(float seconds) {
    const float step = seconds / SecondsToTheEnd;
    _push.x = MoveTowards(_push.x, Pull(3) - Pull(1), step);
    _push.y = MoveTowards(_push.y, Pull(0) - Pull(2), step);
}

Vector3 KeyStick::Acceleration() const {
    const float roll = _push.x * MostAngle * ToRadians;
    const float pitch = (RestAngle - _push.y * MostAngle) * ToRadians;
    return {std::sin(roll), -std::sin(pitch) * std::cos(roll), -std::cos(pitch) * std::cos(roll)};
}

}  // namespace engine
