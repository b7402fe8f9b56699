#pragma once

#include "engine/render/Sprite.h"
#include "engine/tween/Tween.h"
#include "engine/ui/ControlEvent.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/PointerEvent.h"

namespace engine {

/// How a control shows that it is pressed or can't be used.
enum class Transition { None, Color, Sprite };

/// Base of the elements that can be pressed and selected.
class Control : public Component, public IPointerDown, public IPointerUp {
public:
    void OnEnabled() override;
    void OnDisabled() override;

    bool Interactable() const { return _interactable; }
    void SetInteractable(bool interactable);
    /// Whether it can be used: it and all groups around it must be interactable.
    bool IsInteractable() const;
    bool IsPressed() const { return _isPressed; }
    /// Whether the mouse is over it.
    void SetHovered(bool isHovered);

    /// The graphic that shows the state; by default that of the same object.
    engine::Graphic* Graphic() const;
    void SetGraphic(engine::Graphic* graphic);

    engine::Transition transition = engine::Transition::Color;
    Color normalColor;
    Color hoveredColor = {0.88f, 0.93f, 0.98f, 1};
    Color pressedColor = {0.78f, 0.78f, 0.78f, 1};
    Color disabledColor = {0.55f, 0.55f, 0.55f, 0.7f};
    float fadeSeconds = 0.1f;
    Ref<Sprite> pressedSprite;
    Ref<Sprite> disabledSprite;

    /// Presses and releases don't always come in pairs.
    void OnPointerDown(const PointerEvent& event) override;
    void OnPointerUp(const PointerEvent& event) override;
    virtual void OnSelected() {}
    virtual void OnDeselected() {}

    /// Shows the control's present state.
    void RefreshLook();

private:
    const Color& TintNow() const;
    void Fade(engine::Graphic& graphic, const Color& tint);

    bool _interactable = true;
    Ref<engine::Graphic> _graphic;
    bool _isPressed = false;
    bool _isHovered = false;
    Ref<Tween> _fade;
};

}  // namespace engine
