/*
 * Runs the recognizers that are enabled. Once a frame, UpdateAll brings the shared list of fingers
 * up to date, then lets each recognizer watch its gestures. A gesture takes its fingers from that
 * list, begins when TestBegin agrees, and from the next frame on is continued by RunStep until
 * that returns another state than InProgress. Tell passes news first to the recognizer's object,
 * then to the listeners of Happened.
 */
#include "engine/input/GestureRecognizer.h"

#include <algorithm>

#include "engine/core/Log.h"
#include "engine/input/Input.h"
#include "engine/render/Screen.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"

namespace engine {

namespace {
constexpr float CentimetresPerInch = 2.54f;
/// The pixels per inch of screens that do not report theirs.
constexpr float UsualDensity = 160;

std::vector<GestureRecognizer*> running;
FingerList fingers;

// Lifted fingers go first, because the loop after that dereferences the touch of every finger that
// remains. New ones come last, so they start without movement and keep the order in which they
// came down.
void FollowFingers() {
    std::vector<Finger>& known = fingers.fingers;
    std::erase_if(known, [](const Finger& finger) {
        const Touch* touch = Input::FindTouch(finger.id);
        return !touch || touch->phase == TouchPhase::Ended || touch->phase == TouchPhase::Cancelled;
    });
    for (Finger& finger : known) {
        const Touch& touch = *Input::FindTouch(finger.id);
        finger.position = touch.position;
        finger.movement = touch.movement;
    }
    for (const Touch& touch : Input::Touches())
        if (touch.phase == TouchPhase::Began)
            known.push_back({touch.finger, touch.position, touch.position, {}});
}
}  // namespace

Event<Gesture*> GestureRecognizer::Happened;

void GestureRecognizer::OnEnabled() { running.push_back(this); }

void GestureRecognizer::OnDisabled() {
    std::erase(running, this);
    _gestures.clear();
}

float GestureRecognizer::ToPixels(float distance) const {
    if (distanceUnit == DistanceUnit::Pixels) return distance;
    const float density = Screen::Density() > 0 ? Screen::Density() : UsualDensity;
    // On a screen of 160 pixels per inch, 0.5 centimetres are about 31 pixels.
    return distance * density / (distanceUnit == DistanceUnit::Centimetres ? CentimetresPerInch : 1);
}

void GestureRecognizer::UpdateAll() {
    FollowFingers();
    // Goes by index, since a listener may enable another recognizer, and a growing vector would
    // invalidate iterators.
    for (size_t i = 0; i < running.size(); ++i) {
        const Ref<GestureRecognizer> recognizer = running[i];
        Contain([&] { recognizer->Watch(); }, recognizer);
    }
}

void GestureRecognizer::Reset() {
    fingers.fingers.clear();
    Happened.RemoveAll();
}

void GestureRecognizer::Watch() {
    while (static_cast<int>(_gestures.size()) < std::max(maxSimultaneous, 1)) {
        _gestures.push_back(Create());
        _gestures.back()->recognizer = this;
    }
    for (size_t i = 0; i < _gestures.size(); ++i) {
        const Ref<Gesture> gesture = _gestures[i];  // a listener may destroy the recognizer
        Follow(*gesture);
    }
}

// Begins or continues a gesture, never both in one frame, so the movement with which it began
// isn't counted twice.
void GestureRecognizer::Follow(Gesture& gesture) {
    TakeFingers(gesture);
    if (gesture.state == GestureState::InProgress) return Continue(gesture);
    // A spent gesture becomes ready again only here, once it has no fingers.
    if (gesture.fingers.Count() == 0) gesture._isSpent = false;
    if (gesture._isSpent || !TestBegin(gesture, gesture.fingers)) return;
    gesture._startTime = Time::SinceStart();
    gesture.phase = GesturePhase::None;
    RunBegin(gesture, gesture.fingers);
    gesture.state = GestureState::InProgress;
}

void GestureRecognizer::Continue(Gesture& gesture) {
    gesture.state = RunStep(gesture, gesture.fingers);
    if (gesture.state == GestureState::InProgress) return;
    const bool isRecognized = gesture.state == GestureState::Recognized;
    // After a failure, or a success that doesn't repeat, fingers that are still down must not
    // begin the gesture anew.
    gesture._isSpent = gesture.fingers.Count() > 0 && (!isRecognized || !Repeats());
    // A failed gesture ends without this message.
    if (isRecognized) Tell(gesture, GesturePhase::Ended);
}

/// Gives the gesture all fingers, or only its own one when several gestures run side by side.
void GestureRecognizer::TakeFingers(Gesture& gesture) {
    gesture.fingers = fingers;
    if (maxSimultaneous <= 1) return;
    auto& own = gesture.fingers.fingers;
    // A gesture that has a finger keeps to it; one without may take the first that no gesture of
    // this recognizer owns.
    const auto isOthers = [&](const Finger& finger) {
        if (gesture._finger >= 0) return finger.id != gesture._finger;
        return std::any_of(_gestures.begin(), _gestures.end(),
                           [&](const auto& other) { return other->_finger == finger.id; });
    };
    std::erase_if(own, isOthers);
    if (own.size() > 1) own.resize(1);
    // While in progress, the gesture remembers its finger even after it was lifted, so OwnFinger
    // still holds in the last message. The next frame frees it.
    if (!own.empty())
        gesture._finger = own.front().id;
    else if (gesture.state != GestureState::InProgress)
        gesture._finger = -1;
}

void GestureRecognizer::Tell(Gesture& gesture, GesturePhase phase) {
    // Keeps the gesture alive if a listener disables the recognizer, which clears its list.
    const Ref<Gesture> keep = &gesture;
    gesture.phase = phase;
    Contain([&] { Object()->Send(MessageName(), {Boxed(keep)}); }, this);
    Happened.InvokeContained(&gesture);
}

}  // namespace engine
