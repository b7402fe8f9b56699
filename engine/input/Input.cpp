/*
 * Collects input events and turns them into the state of one frame. What Feed takes waits until
 * BeginFrame, which wipes the last frame's changes and hands the events one by one to Add. Add
 * applies an event through Read, or puts a touch event back for a later frame. The getters return
 * what Read has left in the variables below, which all callers share, so their answers hold until
 * the next BeginFrame, Add or Reset.
 */
#include "engine/input/Input.h"

#include <algorithm>
#include <utility>

#include "engine/input/KeyStick.h"
#include "engine/system/System.h"

namespace engine {

namespace {

std::vector<InputEvent> waiting;
std::vector<InputEvent> arrived;  // kept so that a frame needs no new memory
std::vector<InputEvent> events;
std::vector<Touch> touches;
std::vector<Text> heldKeys;
Vector2 pointer;
bool pointerWentDown = false;
float calm = 0;  // seconds since a finger last came down or was lifted
bool isTappingFast = false;
float wheel = 0;
Vector3 acceleration;
bool hasSensor = false;
bool hasKeyboard = System::HasKeyboard;
Callable<Text(std::string_view)> keyboard;
KeyStick keyStick;
bool isMouseSteering = false;
std::optional<Rect> typingPlace;

Touch* Find(int finger) {
    const auto found = std::find_if(touches.begin(), touches.end(),
                                    [&](const Touch& touch) { return touch.finger == finger; });
    return found == touches.end() ? nullptr : &*found;
}

bool IsTouch(InputKind kind) {
    return kind == InputKind::TouchDown || kind == InputKind::TouchMove || kind == InputKind::TouchUp ||
           kind == InputKind::TouchCancel;
}

/// Whether an event has to wait for the next frame. A finger shows one change in each frame, so that even a
/// short touch is seen, and a whole swipe between two frames.
bool MustWait(const InputEvent& event) {
    constexpr float Tremble = 10;  // pixels; a tap must not wait for this
    const Touch* touch = Find(event.finger);
    // A finger that isn't down has nothing to wait for: its TouchDown starts a touch, and
    // ReadTouch ignores its other events.
    if (!touch) return false;
    // If a move of 40 pixels and the lift arrive together, the lift waits, so one frame shows the
    // finger still down at the far end. After a move of 4 pixels it is read at once.
    const bool hasSwiped = event.kind == InputKind::TouchUp && touch->movement.Length() > Tremble;
    // A touch that has ended stays listed until the next frame. A new TouchDown of the same finger
    // must wait for that, or ReadTouch would drop it as a duplicate.
    return touch->phase == TouchPhase::Began || !touch->IsDown() || hasSwiped;
}

void ReadTouch(const InputEvent& event) {
    const bool isOfKey = event.finger >= InputEvent::FirstKeyFinger;
    if (event.finger == InputEvent::Mouse || (touches.empty() && !isOfKey)) pointer = event.position;
    Touch* touch = Find(event.finger);
    if (event.kind == InputKind::TouchDown) {
        if (touch) return;
        // Asked before the touch is added below, so only a touch that finds the list empty counts.
        pointerWentDown |= touches.empty();
        constexpr float Notice = 0.7f;
        // The exchange yields the old calm and starts it again: a touch 0.5 seconds after the last
        // change is fast, one after 0.7 is not.
        isTappingFast = std::exchange(calm, 0.0f) < Notice;
        touches.push_back({event.finger, TouchPhase::Began, event.position, event.position, {}});
        return;
    }
    if (!touch) return;
    // Several moves in one frame add up: from 100 to 110 to 125 makes 25. The old position is
    // needed here, so it is replaced afterwards.
    touch->movement += event.position - touch->position;
    touch->position = event.position;
    if (event.kind == InputKind::TouchUp) touch->phase = TouchPhase::Ended;
    if (event.kind == InputKind::TouchCancel) touch->phase = TouchPhase::Cancelled;
    if (!touch->IsDown()) calm = 0;
    if (event.kind == InputKind::TouchMove && touch->phase == TouchPhase::Stationary)
        touch->phase = TouchPhase::Moved;
}

/// Fingers that keys stand for don't touch the screen.
bool IsOfFinger(const InputEvent& event) {
    return IsTouch(event.kind) && event.finger != InputEvent::Mouse &&
           event.finger < InputEvent::FirstKeyFinger;
}

/// A device is held in some pose all the time, and a mouse is easily pushed. Phones have a back key, too, and
/// one types on their screens.
bool TellsWhatIsUsed(const InputEvent& event) {
    return event.kind != InputKind::Tilt && event.kind != InputKind::Hover && event.kind != InputKind::Text &&
           event.kind != InputKind::Composing && event.text != "Escape";
}

void Read(const InputEvent& event) {
    // A finger on the screen turns this off; keys, the mouse, the wheel and fingers that stand for
    // keys turn it on.
    if (TellsWhatIsUsed(event)) hasKeyboard = !IsOfFinger(event);
    if (event.kind == InputKind::Hover) pointer = event.position;
    if (IsTouch(event.kind)) ReadTouch(event);
    // A key is listed once however often its KeyDown comes. The repeated event still goes into the
    // events, so KeyWentDown reports it.
    if (event.kind == InputKind::KeyDown && !Input::IsKeyDown(event.text)) heldKeys.push_back(event.text);
    if (event.kind == InputKind::KeyUp) std::erase(heldKeys, event.text);
    if (event.kind == InputKind::Wheel) {
        wheel += event.wheel;
        pointer = event.position;
    }
    if (event.kind == InputKind::Tilt) {
        acceleration = event.tilt;
        // From now on BeginFrame leaves the acceleration to the sensor, until Reset.
        hasSensor = true;
    }
    events.push_back(event);
}

void ForgetLastFrame() {
    // Lifted fingers have been visible for one frame and go now. This has to come before the loop,
    // which would make them Stationary and so down again.
    std::erase_if(touches, [](const Touch& touch) { return !touch.IsDown(); });
    for (Touch& touch : touches) {
        touch.phase = TouchPhase::Stationary;
        touch.movement = {};
    }
    events.clear();
    pointerWentDown = false;
    wheel = 0;
}

bool HasEvent(InputKind kind, std::string_view text) {
    return std::any_of(events.begin(), events.end(),
                       [&](const InputEvent& event) { return event.kind == kind && event.text == text; });
}

}  // namespace

void Input::Feed(const InputEvent& event) { waiting.push_back(event); }

// When down, up and down of one finger arrive together, the first is read now, the up in the next
// frame and the second down in the one after. Events other than touches never wait, so they can
// overtake touches.
void Input::Add(const InputEvent& event) {
    // The order of one finger's events stays, so what follows a waiting one waits too.
    const bool follows = std::any_of(waiting.begin(), waiting.end(), [&](const InputEvent& earlier) {
        return earlier.finger == event.finger;
    });
    if (IsTouch(event.kind) && (follows || MustWait(event)))
        waiting.push_back(event);
    else
        Read(event);
}

void Input::BeginFrame(float seconds) {
    ForgetLastFrame();
    // Added before the events are read, so that a touch of this frame is measured with the time up
    // to now.
    calm += seconds;
    // Add may push into waiting during the loop, so the loop runs over the other list. That one
    // was left empty, so waiting starts empty.
    std::swap(waiting, arrived);
    for (const InputEvent& event : arrived) Add(event);
    arrived.clear();
    // The stick reads the held keys and this frame's mouse events, so it follows after they were
    // read.
    keyStick.Follow(seconds);
    if (!hasSensor) acceleration = keyStick.Acceleration();
}

const std::vector<Touch>& Input::Touches() { return touches; }
const Touch* Input::FindTouch(int finger) { return Find(finger); }
bool Input::PointerWentDown() { return pointerWentDown; }
Vector2 Input::PointerPosition() { return pointer; }
Vector2 Input::PointerPosition(int finger) {
    const Touch* touch = Find(finger);
    return touch ? touch->position : pointer;
}
bool Input::IsTappingFast() { return isTappingFast; }
float Input::Wheel() { return wheel; }

bool Input::KeyWentDown(std::string_view key) { return HasEvent(InputKind::KeyDown, key); }
bool Input::IsKeyDown(std::string_view key) {
    return std::find(heldKeys.begin(), heldKeys.end(), key) != heldKeys.end();
}
const std::vector<InputEvent>& Input::Events() { return events; }
const std::optional<Rect>& Input::TypingPlace() { return typingPlace; }
void Input::SetTypingPlace(const std::optional<Rect>& place) { typingPlace = place; }
bool Input::HasKeyboard() { return hasKeyboard; }
Text Input::PrintedOn(std::string_view key) { return keyboard ? keyboard(key) : Text(key); }
void Input::SetKeyboard(const Callable<Text(std::string_view)>& printedOn) { keyboard = printedOn; }
Vector2 Input::KeyPush() { return keyStick.Push(); }
bool Input::IsMouseSteering() { return isMouseSteering; }
void Input::LetMouseSteer(bool steers) { isMouseSteering = steers; }
bool Input::HasSensor() { return hasSensor; }
const Vector3& Input::Acceleration() { return acceleration; }
// A new KeyStick isn't pushed, so it gives the middle pose.
Vector3 Input::RestAcceleration() { return hasSensor ? acceleration : KeyStick().Acceleration(); }

void Input::Reset() {
    ForgetLastFrame();
    waiting.clear();
    touches.clear();
    heldKeys.clear();
    pointer = {};
    calm = 0;
    isTappingFast = false;
    hasSensor = false;
    hasKeyboard = System::HasKeyboard;
    typingPlace = {};
    isMouseSteering = false;
    keyStick = {};
    // Taken from the stick after it was put back to the middle. What SetKeyboard was given
    // outlives a reset.
    acceleration = keyStick.Acceleration();
}

}  // namespace engine
