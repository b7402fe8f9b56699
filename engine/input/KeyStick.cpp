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

/// No further than the stick goes.
Vector2 Limited(const Vector2& push) { return {Clamp(push.x, -1.0f, 1.0f), Clamp(push.y, -1.0f, 1.0f)}; }
}  // namespace

void KeyStick::Follow(float seconds) {
    const float step = seconds / SecondsToTheEnd;
    _ofKeys.x = MoveTowards(_ofKeys.x, Pull(3) - Pull(1), step);
    _ofKeys.y = MoveTowards(_ofKeys.y, Pull(0) - Pull(2), step);
    if (Input::IsMouseSteering())
        FollowMouse();
    else
        _ofMouse = Vector2::MoveTowards(_ofMouse, {}, step);
}

void KeyStick::FollowMouse() {
    const float way = MouseWay * static_cast<float>(Screen::Height());
    for (const InputEvent& event : Input::Events()) _ofMouse = Limited(_ofMouse + event.movement / way);
}

Vector2 KeyStick::Push() const { return Limited(_ofKeys + _ofMouse); }

Vector3 KeyStick::Acceleration() const {
    const Vector2 push = Push();
    const float roll = push.x * MostAngle * ToRadians;
    const float pitch = (RestAngle - push.y * MostAngle) * ToRadians;
    return {std::sin(roll), -std::sin(pitch) * std::cos(roll), -std::cos(pitch) * std::cos(roll)};
}

}  // namespace engine
