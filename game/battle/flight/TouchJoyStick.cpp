/*
 * Turns the finger that landed in RestrictRect, or else the keys, into Output. Follow first drops
 * a lifted finger, then renews the rectangle and looks for a finger if it has none; MoveStick sets
 * knob and output together.
 */
#include "game/battle/flight/TouchJoyStick.h"

#include <algorithm>

#include "engine/input/Input.h"
#include "engine/render/Screen.h"
#include "game/battle/flight/FlightAcceleration.h"
#include "game/common/TimeEx.h"

using namespace engine;

void TouchJoyStick::OnCreated() {
    _canvas = Object()->GetInParents<Canvas>()->Root();
    UpdateRect();
}

void TouchJoyStick::Follow() {
    const Touch* touch = Input::FindTouch(_fingerId);
    // Also during a pause, or the plane would go on turning after it.
    if (_fingerId != InvalidFingerIdx && (!touch || !touch->IsDown())) ResetStick();
    if (TimeEx::IsPaused()) return;
    UpdateRect();
    InputTouch();
}

void TouchJoyStick::UpdateRect() {
    const Vector2 middle = _canvas->MiddleOf(Rectangle::Of(*this));
    const float side = FixPositionScale * static_cast<float>(Screen::Width());
    RestrictRect = {middle.x - side / 2, middle.y - side / 2, side, side};
}

void TouchJoyStick::InputTouch() {
    if (_fingerId == InvalidFingerIdx) FindFinger();
    const Touch* touch = Input::FindTouch(_fingerId);
    MoveStick(touch ? GetTotalMove(touch->position) : Input::KeyPush() * Radius);
}

void TouchJoyStick::FindFinger() {
    // The landing point counts, so a finger that slides in from elsewhere does not take the stick.
    for (const Touch& touch : Input::Touches())
        if (touch.IsDown() && RestrictRect.Contains(touch.start)) return void(_fingerId = touch.finger);
}

Vector2 TouchJoyStick::GetTotalMove(const Vector2& screenPosition) const {
    return (screenPosition - RestrictRect.Center()) / _canvas->ScaleFactor();
}

void TouchJoyStick::MoveStick(const Vector2& move) {
    if (Front) Front->SetAnchoredPosition(move.Normalized() * std::min(move.Length(), SpriteRadius));
    const Vector3& max = FlightAcceleration::maxAcceleration();
    // The y axis is turned over. With a radius of 170, a move of (85, -170) gives half of max.x
    // and all of max.y.
    Output = {std::clamp(move.x / Radius, -1.0f, 1.0f) * max.x,
              -std::clamp(move.y / Radius, -1.0f, 1.0f) * max.y};
}

void TouchJoyStick::ResetStick() {
    _fingerId = InvalidFingerIdx;
    // During a pause Follow stops before InputTouch, so Output has to be cleared here.
    MoveStick({});
}
