/*
 * Keeps the state of a control and shows it on a graphic. The setters and pointer handlers change
 * a flag and then call RefreshLook, which fades the tint or exchanges the sprite, depending on the
 * transition.
 */
#include "engine/ui/Control.h"

#include "engine/ui/GroupOpacity.h"
#include "engine/ui/Image.h"

namespace engine {

void Control::OnEnabled() {
    RefreshLook();
    // Finishes the fade at once, so the control appears in its present state.
    if (_fade) _fade->Complete();
}

// A release may not arrive any more, and the control would come back pressed.
void Control::OnDisabled() { _isPressed = _isHovered = false; }

void Control::SetInteractable(bool interactable) {
    if (_interactable == interactable) return;
    _interactable = interactable;
    RefreshLook();
}

bool Control::IsInteractable() const {
    if (!_interactable) return false;
    // Begins with the control's own rectangle, so a group on the same object counts too.
    for (const Rectangle* rectangle = Rectangle::Of(Object()); rectangle; rectangle = rectangle->Parent())
        if (const GroupOpacity* group = rectangle->Beside().opacity; group && !group->Interactable())
            return false;
    return true;
}

engine::Graphic* Control::Graphic() const {
    return _graphic ? _graphic.Get() : Object()->Get<engine::Graphic>();
}

void Control::SetGraphic(engine::Graphic* graphic) {
    _graphic = graphic;
    RefreshLook();
}

void Control::OnPointerDown(const PointerEvent& event) {
    _isPressed = true;
    RefreshLook();
}

void Control::OnPointerUp(const PointerEvent& event) {
    _isPressed = false;
    RefreshLook();
}

void Control::SetHovered(bool isHovered) {
    if (std::exchange(_isHovered, isHovered) != isHovered) RefreshLook();
}

const Color& Control::TintNow() const {
    // The order decides: disabled wins over pressed, and pressed over hovered.
    if (!IsInteractable()) return disabledColor;
    if (_isPressed) return pressedColor;
    return _isHovered ? hoveredColor : normalColor;
}

void Control::RefreshLook() {
    engine::Graphic* graphic = Graphic();
    // Changes made while it isn't running are caught up by OnEnabled.
    if (!graphic || !IsRunning()) return;
    if (transition == engine::Transition::Color) {
        Fade(*graphic, TintNow());
    } else if (transition == engine::Transition::Sprite) {
        if (auto* image = dynamic_cast<Image*>(graphic))
            image->SetSpriteInstead(!IsInteractable() ? disabledSprite
                                    : _isPressed      ? pressedSprite
                                                      : nullptr);
    }
}

void Control::Fade(engine::Graphic& graphic, const Color& tint) {
    // Stopped even if the tint is already right, since the old fade would carry it away again.
    if (_fade) _fade->Kill();
    if (graphic.Tint() == tint) return;
    _fade = Tween::Between<Color>(
        &graphic, graphic.Tint(), tint, [target = &graphic](const Color& now) { target->SetTint(now); },
        fadeSeconds);
    _fade->SetRealTime();
}

}  // namespace engine
