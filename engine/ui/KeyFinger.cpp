#include "engine/ui/KeyFinger.h"

#include <algorithm>
#include <ranges>

#include "engine/input/Input.h"
#include "engine/scene/Time.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Control.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/HitTester.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Selection.h"

namespace engine {

namespace {

constexpr float StrokeSeconds = 0.1f;

/// A finger that is down because a key is.
struct Finger {
    Text key;
    int number;
    Ref<KeyFinger> element;
    Vector2 start;
    Vector2 way;
    float seconds = 0;

    InputEvent Now(InputKind kind) const {
        const float progress = std::min(seconds / StrokeSeconds, 1.0f);
        return {.kind = kind, .finger = number, .position = start + way * progress};
    }
};

std::vector<Finger> fingers;
// Those that went down in this frame, and which of them touch an element or are typed.
std::vector<Text> pressedKeys;
std::vector<Text> takenKeys;

/// Whether the key goes into a text. Return ends the typing, and does what it does elsewhere, too. So does
/// Escape on a keyboard before anything was typed: on a phone it first takes the screen's keyboard away.
bool IsTyped(std::string_view key) {
    if (key == "Return") return false;
    const SceneObject* selected = Selection::Current();
    const auto* field = selected ? selected->Get<InputField>() : nullptr;
    if (!field || !field->IsEditing()) return false;
    return key != "Escape" || !field->Text().IsEmpty() || !Input::HasKeyboard();
}

/// Beside all elements, the mouse's left button is a key, too.
void ReadMouse() {
    const Touch* mouse = Input::FindTouch(InputEvent::Mouse);
    if (!mouse) return;
    if (!mouse->IsDown()) return Input::Add({.kind = InputKind::KeyUp, .text = InputEvent::LeftButton});
    if (mouse->phase != TouchPhase::Began) return;
    Canvas::FitAll();
    if (!HitTester::Find(mouse->position))
        Input::Add({.kind = InputKind::KeyDown, .text = InputEvent::LeftButton});
}

int FreeNumber() {
    int number = InputEvent::FirstKeyFinger;
    while (std::ranges::find(fingers, number, &Finger::number) != fingers.end()) ++number;
    return number;
}

InputEvent Press(KeyFinger& element, std::string_view key) {
    const Canvas* canvas = element.Object()->GetInParents<Canvas>()->Root();
    fingers.push_back({.key = key,
                       .number = FreeNumber(),
                       .element = &element,
                       .start = canvas->MiddleOf(Rectangle::Of(element)),
                       .way = element.stroke * canvas->ScaleFactor()});
    return fingers.back().Now(InputKind::TouchDown);
}

/// Returns whether the finger was lifted. It stays on an element that is hidden, as others do.
bool Follow(Finger& finger) {
    const auto send = [&](InputKind kind) { Input::Add(finger.Now(kind)); };
    if (!finger.element || !finger.element->Enabled()) return send(InputKind::TouchCancel), true;
    const bool isStroking = finger.way != Vector2::Zero && finger.seconds < StrokeSeconds;
    finger.seconds += Time::UnscaledDelta();
    if (isStroking) return send(InputKind::TouchMove), false;
    if (Input::IsKeyDown(finger.key) && !Input::KeyWentDown(finger.key)) return false;
    return send(InputKind::TouchUp), true;
}

}  // namespace

void KeyFinger::Handle() {
    ReadMouse();
    takenKeys.clear();
    std::erase_if(fingers, &Follow);
    pressedKeys.clear();
    for (const InputEvent& event : Input::Events())
        if (event.kind == InputKind::KeyDown) pressedKeys.push_back(event.text);
    for (const Text& key : pressedKeys)
        if (IsTyped(key) || Touch(key)) takenKeys.push_back(key);
}

bool KeyFinger::HasTaken(std::string_view key) {
    return std::find(takenKeys.begin(), takenKeys.end(), key) != takenKeys.end();
}

void KeyFinger::TouchIfHeld() {
    for (const Text& each : {key, otherKey}) {
        const bool touches = std::ranges::find(fingers, each, &Finger::key) != fingers.end();
        if (!touches && Input::IsKeyDown(each) && IsRunning() && CanBeTouched())
            Input::Feed(Press(*this, each));
    }
}

void KeyFinger::Reset() {
    fingers.clear();
    takenKeys.clear();
}

/// Returns whether there is an element that it can touch.
bool KeyFinger::Touch(std::string_view key) {
    KeyFinger* element = Find(key);
    if (element) Input::Add(Press(*element, key));
    return element;
}

KeyFinger* KeyFinger::Find(std::string_view key) {
    Canvas::FitAll();
    const std::vector<KeyFinger*> all = All(key);
    const auto found = std::ranges::find_if(all, &KeyFinger::CanBeTouched);
    return found == all.end() ? nullptr : *found;
}

std::vector<KeyFinger*> KeyFinger::All(std::string_view key) {
    std::vector<KeyFinger*> all;
    for (Canvas* canvas : Canvas::Shown() | std::views::reverse) {
        if (canvas->Root() != canvas) continue;
        const std::vector<KeyFinger*> elements = canvas->Object()->GetAllInChildren<KeyFinger>();
        for (KeyFinger* element : elements | std::views::reverse)
            if (element->IsRunning() && (element->key == key || element->otherKey == key))
                all.push_back(element);
    }
    return all;
}

void KeyFinger::Tap() { Input::Feed(Press(*this, key)); }

/// What has no picture of its own, as a place where strokes begin, is touched when nothing else lies there.
bool KeyFinger::CanBeTouched() const {
    const auto* control = Object()->Get<Control>();
    if (control && !control->IsInteractable()) return false;
    const Canvas* canvas = Object()->GetInParents<Canvas>()->Root();
    const Graphic* hit = HitTester::Find(canvas->MiddleOf(Rectangle::Of(*this)));
    return hit ? hit->Object()->IsChildOf(Object()) : !Object()->Get<Graphic>();
}

}  // namespace engine
