/*
 * Turns held keys into touches, which are fed to the input as if fingers made them. Each entry
 * keeps its time since touching down, negative while it is up, and Follow takes it from down over
 * the moves of a stroke to up. Disabling cancels the touches that are still down.
 */
#include "engine/ui/KeyFingers.h"

#include <algorithm>

#include "engine/input/Input.h"
#include "engine/scene/Time.h"
#include "engine/ui/Canvas.h"

namespace engine {

namespace {
/// Numbers that no real finger has.
constexpr int FirstFinger = 1000;
constexpr float StrokeSeconds = 0.1f;
}  // namespace

void KeyFingers::Update() {
    // New entries begin as lifted, and those already down keep their time.
    _seconds.resize(fingers.size(), -1);
    for (size_t i = 0; i < fingers.size(); ++i) Follow(i);
}

void KeyFingers::OnDisabled() {
    for (size_t i = 0; i < _seconds.size(); ++i)
        if (_seconds[i] >= 0) Send(InputKind::TouchCancel, i);
    _seconds.clear();
}

void KeyFingers::Follow(size_t index) {
    const KeyFinger& finger = fingers[index];
    float& seconds = _seconds[index];
    if (seconds < 0) {
        if (!Input::KeyWentDown(finger.key) || !finger.element || !finger.element->IsRunning()) return;
        seconds = 0;
        return Send(InputKind::TouchDown, index);
    }
    // Checked before the time is added, so the stroke's full length is still sent as a move: 0.09
    // seconds plus 0.02 gives a progress of 1, and the finger is lifted in a later frame.
    // Releasing the key early doesn't shorten the stroke.
    const bool isStroking = finger.stroke != Vector2::Zero && seconds < StrokeSeconds;
    seconds += Time::UnscaledDelta();
    if (isStroking) return Send(InputKind::TouchMove, index);
    if (Input::IsKeyDown(finger.key)) return;
    Send(InputKind::TouchUp, index);
    seconds = -1;
}

void KeyFingers::Send(InputKind kind, size_t index) {
    const KeyFinger& finger = fingers[index];
    const float progress = std::min(_seconds[index] / StrokeSeconds, 1.0f);
    const Canvas* canvas = finger.element->Object()->GetInParents<Canvas>()->Root();
    const Vector2 way = finger.stroke * progress * canvas->ScaleFactor();
    Input::Feed({.kind = kind,
                 .finger = FirstFinger + static_cast<int>(index),
                 .position = canvas->MiddleOf(*finger.element) + way});
}

}  // namespace engine
