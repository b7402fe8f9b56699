/*
 * Turns the frame's touches into press, drag, release and click calls on scene objects, and the
 * mouse into wheel and hover calls. Handle passes the touches to Follow, which opens a Pointer
 * record on Began, updates it, and takes it out of the list on Ended or Cancelled before Release
 * calls the handlers. The handlers are chosen once, at the press, so a drag keeps going to the
 * same object wherever the finger goes. The list of records also answers IsHeld and lets
 * PressAgain repeat a press for an element that has come back.
 */
#include "engine/ui/Pointers.h"

#include <algorithm>

#include "engine/core/Log.h"
#include "engine/input/Input.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Control.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/HitTester.h"
#include "engine/ui/KeyFinger.h"
#include "engine/ui/PointerEvent.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Selection.h"

namespace engine {

namespace {

struct Pointer {
    PointerEvent event;
    Ref<SceneObject> pressHandler;
    Ref<SceneObject> clickHandler;  // none once the pointer has begun to drag
    Ref<SceneObject> dragHandler;
};

std::vector<Pointer> pointers;
Ref<Control> hovered;
/// How many pixels a finger may move before it drags.
constexpr float DragDistance = 10;

template <class Handler>
bool Handles(const SceneObject& object) {
    const auto& components = object.Components();
    return std::any_of(components.begin(), components.end(), [](const auto& component) {
        return component->IsRunning() && dynamic_cast<Handler*>(component.Get());
    });
}

// Climbs from the object, itself included, to the nearest one with a running component that
// implements at least one of the Handlers. Null when there is none, or when it starts from null.
template <class... Handlers>
SceneObject* FindHandler(SceneObject* object) {
    while (object && !(Handles<Handlers>(*object) || ...)) object = object->Parent();
    return object;
}

template <class Handler>
void Send(SceneObject* object, void (Handler::*method)(const PointerEvent&), const PointerEvent& event) {
    if (!object) return;
    // Walks over a copy of the list, since a handler may add or remove components of this object.
    // IsRunning is asked right before each call, so a component that an earlier handler has
    // stopped is passed over.
    for (const auto& component : std::vector(object->Components()))
        if (auto* handler = dynamic_cast<Handler*>(component.Get()); handler && component->IsRunning())
            Contain([&] { (handler->*method)(event); }, component);
}

SceneObject* ObjectAt(const Vector2& position) {
    const Graphic* graphic = HitTester::Find(position);
    return graphic ? graphic->Object() : nullptr;
}

/// The element's camera. It is looked up for each event, since cameras may be destroyed while a finger is
/// down.
Camera* CameraOf(const SceneObject* element) {
    auto* canvas = element ? element->GetInParents<Canvas>() : nullptr;
    return canvas ? canvas->Root()->Camera() : nullptr;
}

auto Find(int finger) {
    return std::ranges::find(pointers, finger,
                             [](const Pointer& pointer) { return pointer.event.pointerId; });
}

void Press(int finger, const Vector2& place) {
    Pointer pointer;
    PointerEvent& event = pointer.event;
    event.pointerId = finger;
    event.position = event.pressPosition = place;
    event.pressed = event.hit = ObjectAt(place);
    event.camera = CameraOf(event.pressed);

    const Control* control = event.pressed ? event.pressed->GetInParents<Control>() : nullptr;
    Selection::Set(control ? control->Object() : nullptr);
    pointer.pressHandler = FindHandler<IPointerDown, IPointerUp>(event.pressed);
    pointer.clickHandler = FindHandler<IPointerClick>(event.pressed);
    pointer.dragHandler = FindHandler<IBeginDrag, IDrag, IEndDrag>(event.pressed);
    // The view is stopped at the press itself, because OnBeginDrag comes only after the finger has
    // moved more than DragDistance.
    if (auto* view = pointer.dragHandler ? pointer.dragHandler->Get<ScrollView>() : nullptr)
        view->StopMovement();
    // Recorded before the handlers run, so IsHeld is already true inside OnPointerDown. They get
    // the local event, which stays valid if they change the list.
    pointers.push_back(pointer);
    Send(pointer.pressHandler, &IPointerDown::OnPointerDown, event);
}

void Move(Pointer& pointer, const Touch& touch) {
    PointerEvent& event = pointer.event;
    event.movement = touch.position - event.position;
    event.position = touch.position;
    event.camera = CameraOf(event.pressed);
    // Without a drag handler the pointer never starts to drag, so its click survives any distance.
    if (!pointer.dragHandler) return;
    const Vector2 way = event.position - event.pressPosition;
    // A finger that jumps by (30, 40) has gone 50 pixels: the drag begins at (6, 8) from the
    // press, 10 pixels away, and the OnDrag below then reports the full position in the same call.
    if (!event.isDragging && way.Length() > DragDistance) {
        event.isDragging = true;
        pointer.clickHandler = nullptr;
        PointerEvent beginning = event;  // by now a quick finger may be far away
        beginning.position = event.pressPosition + way.Normalized() * DragDistance;
        Send(pointer.dragHandler, &IBeginDrag::OnBeginDrag, beginning);
    }
    if (event.isDragging && event.IsMoving()) Send(pointer.dragHandler, &IDrag::OnDrag, event);
}

// Takes a copy, which Follow has already removed from the list, so IsHeld no longer counts this
// finger while the handlers run. The order is end of drag, up, click.
void Release(Pointer pointer, bool isCancelled) {
    PointerEvent& event = pointer.event;
    event.hit = ObjectAt(event.position);
    if (event.isDragging) Send(pointer.dragHandler, &IEndDrag::OnEndDrag, event);
    Send(pointer.pressHandler, &IPointerUp::OnPointerUp, event);
    // The finger must be lifted over an object whose nearest click handler is the pressed one;
    // sliding between two children of one button still clicks. The search runs after OnPointerUp,
    // so a handler that this has stopped gets no click.
    if (!isCancelled && pointer.clickHandler && FindHandler<IPointerClick>(event.hit) == pointer.clickHandler)
        Send(pointer.clickHandler, &IPointerClick::OnPointerClick, event);
}

void Follow(const Touch& touch) {
    const auto known = Find(touch.finger);
    if (touch.phase == TouchPhase::Began) return Press(touch.finger, touch.position);
    // A finger without a record, such as one that was down when Reset cleared the list, is ignored
    // until it begins again.
    if (known == pointers.end()) return;
    // The last position is applied even when the touch ends, so a drag receives its final movement
    // before OnEndDrag.
    Move(*known, touch);
    if (touch.phase != TouchPhase::Ended && touch.phase != TouchPhase::Cancelled) return;
    const Pointer pointer = *known;
    pointers.erase(known);
    Release(pointer, touch.phase == TouchPhase::Cancelled);
}

void Scroll() {
    if (Input::Wheel() == 0) return;
    const SceneObject* object = FindHandler<ScrollView>(ObjectAt(Input::PointerPosition()));
    if (auto* view = object ? object->Get<ScrollView>() : nullptr)
        Contain([&] { view->OnWheel(Input::Wheel()); }, view);
}

bool HasMouseMoved() {
    return std::ranges::any_of(Input::Events(),
                               [](const InputEvent& event) { return event.kind == InputKind::Hover; });
}

void Hover(Control* control) {
    if (hovered && hovered != control) hovered->SetHovered(false);
    hovered = control;
    if (hovered) hovered->SetHovered(true);
}

/// Lets the control under the mouse answer it.
void FollowMouse() {
    if (!Input::HasKeyboard()) return Hover(nullptr);
    // While the mouse rests, the hovered control stays the same, even if another element slides
    // under it.
    if (!HasMouseMoved()) return;
    const SceneObject* object = ObjectAt(Input::PointerPosition());
    Hover(object ? object->GetInParents<Control>() : nullptr);
}

}  // namespace

Control* Pointers::Hovered() {
    // The hovered control may have been stopped or made unusable since the mouse last moved, so
    // this is tested at each call.
    return hovered && hovered->IsRunning() && hovered->IsInteractable() ? hovered.Get() : nullptr;
}

bool Pointers::IsHeld(const SceneObject* element) {
    return std::ranges::any_of(pointers, [=](const Pointer& pointer) {
        // Compares the object that handles the press, not the child that was hit. The first test
        // keeps a null element from matching pointers without a handler.
        return pointer.pressHandler && pointer.pressHandler == element;
    });
}

void Pointers::PressAgain(SceneObject* element) {
    for (const Touch& touch : Input::Touches()) {
        const auto known = Find(touch.finger);
        if (known == pointers.end() || !touch.IsDown()) continue;
        if (known->pressHandler == element) {
            Send(element, &IPointerDown::OnPointerDown, PointerEvent(known->event));
        } else if (!known->event.pressed && FindHandler<IPointerDown>(ObjectAt(touch.start)) == element) {
            // This press had met no object, so it is done anew from the place where the finger
            // came down. The old record has to go first, or Find would keep returning it instead
            // of the new one.
            pointers.erase(known);
            Press(touch.finger, touch.start);
        }
    }
    if (auto* keys = element->Get<KeyFinger>()) keys->TouchIfHeld();
}

void Pointers::Handle() {
    if (Input::Touches().empty() && Input::Wheel() == 0 && !HasMouseMoved()) return;
    Canvas::FitAll();  // the camera of a canvas may have been destroyed in the last frame
    for (const Touch& touch : Input::Touches()) Follow(touch);
    Scroll();
    FollowMouse();
}

void Pointers::Reset() {
    hovered = nullptr;
    pointers.clear();
    Selection::Set(nullptr);
}

}  // namespace engine
