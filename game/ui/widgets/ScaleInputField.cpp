/*
 * Scales the field's graphic down on a press and back on release. Each direction has its own
 * ScaleTween and is handed the other one, which it ends before it plays.
 */
#include "game/ui/widgets/ScaleInputField.h"

using namespace engine;

void ScaleInputField::OnPointerDown(const PointerEvent& event) {
    InputField::OnPointerDown(event);
    PlayForward();
}

void ScaleInputField::OnPointerUp(const PointerEvent& event) {
    InputField::OnPointerUp(event);
    PlayReverse();
}

SceneObject* ScaleInputField::Target() const {
    // The type needs its namespace here because the member function Graphic hides its name.
    const engine::Graphic* graphic = Graphic();
    return graphic && IsInteractable() ? graphic->Object() : nullptr;
}

void ScaleInputField::PlayForward() {
    // Without a graphic, or while the field can't be used, a press leaves the scale alone.
    if (SceneObject* target = Target())
        _forward.Play(target, {From, To, ReverseDuration, ForwardEase, Delay, true}, _reverse);
}

void ScaleInputField::PlayReverse() {
    if (SceneObject* target = Target())
        _reverse.Play(target, {To, From, ForwardDuration, ReverseEase, Delay, true}, _forward);
}
