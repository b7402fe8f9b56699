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
    const bool isHeld = touch && touch->phase != TouchPhase::Ended && touch->phase != TouchPhase::Cancelled;
    // Also during a pause, or the plane would go on turning after it.
    if (!isHeld && _fingerId != InvalidFingerIdx) ResetStick();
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
    for (const Touch& touch : Input::Touches()) {
        if (_fingerId == InvalidFingerIdx && touch.phase == TouchPhase::Began &&
            RestrictRect.Contains(touch.position))
            _fingerId = touch.finger;
        if (touch.finger == _fingerId) return MoveStick(GetTotalMove(touch.position));
    }
    MoveStick(Input::KeyPush() * Radius);
}

Vector2 TouchJoyStick::GetTotalMove(const Vector2& screenPosition) const {
    return (screenPosition - RestrictRect.Center()) / _canvas->ScaleFactor();
}

void TouchJoyStick::MoveStick(const Vector2& move) {
    if (Front) Front->SetAnchoredPosition(move.Normalized() * std::min(move.Length(), SpriteRadius));
    const Vector3& max = FlightAcceleration::maxAcceleration();
    Output = {std::clamp(move.x / Radius, -1.0f, 1.0f) * max.x,
              -std::clamp(move.y / Radius, -1.0f, 1.0f) * max.y};
}

void TouchJoyStick::ResetStick() {
    _fingerId = InvalidFingerIdx;
    MoveStick({});
}
