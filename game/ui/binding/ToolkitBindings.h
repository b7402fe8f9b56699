#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Dropdown.h"
#include "engine/ui/GroupOpacity.h"
#include "engine/ui/KeyFinger.h"
#include "engine/ui/Label.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Toggle.h"
#include "game/ui/binding/BooleanBinding.h"
#include "game/ui/binding/PollingBinding.h"

// These show values of a model on the elements of pages. Each works on the element of its own object unless
// another one is set.

/// For scripts.
class UGUIActiveAlphaBinding : public UIBinding::BooleanBinding {
public:
    float ActiveAlpha = 1;
    float DeactiveAlpha = 0;
    engine::Ref<engine::GroupOpacity> CanvasGroup;

protected:
    void ApplyNewValue(bool value) override;
};

class UGUIActiveAnchorPositionBinding : public UIBinding::BooleanBinding {
public:
    engine::Vector2 ActivePosition;
    engine::Vector2 DeactivePosition;

protected:
    void ApplyNewValue(bool value) override;
};

class UGUIActiveColorBinding : public UIBinding::BooleanBinding {
public:
    engine::Color ActiveColor;
    engine::Color DeactiveColor;
    engine::Ref<engine::Graphic> Graphic;

protected:
    void ApplyNewValue(bool value) override;
};

/// Also switches the button on or off. For scripts.
class UGUIButtonColorInteractableBinding : public UGUIActiveColorBinding {
public:
    engine::Ref<engine::Button> Button;

protected:
    void ApplyNewValue(bool value) override;
};

/// The texts may contain keys: "$Buy$".
class UGUIActiveTextBinding : public UIBinding::BooleanBinding {
public:
    engine::Text ActiveText;
    engine::Text DeactiveText;
    engine::Ref<engine::Label> Label;

protected:
    void ApplyNewValue(bool value) override;
};

/// Switches buttons, toggles, sliders, input fields and dropdowns on or off.
class UGUIInteractableBinding : public UIBinding::BooleanBinding {
public:
    engine::Ref<engine::Control> Selectable;

protected:
    void ApplyNewValue(bool value) override;
};

/// Lets keys touch its element while a value is true. Fingers can do so all the time.
class KeyFingerBinding : public UIBinding::BooleanBinding {
public:
    engine::Ref<engine::KeyFinger> KeyFinger;

protected:
    void ApplyNewValue(bool value) override;
};

/// Shows a value as a toggle, and writes the player's choice to the model. For scripts.
class UGUIToggleBinding : public UIBinding::BooleanBinding {
public:
    engine::Ref<engine::Toggle> Toggle;

protected:
    void Bind() override;
    void Unbind() override;
    void ApplyNewValue(bool value) override;

private:
    void ApplyVal(bool isOn);

    bool _isShowing = false;
};

/// Hides the graphics of its object, which stays active. For scripts.
class UGUIVisibleBinding : public UIBinding::BooleanBinding {
public:
    engine::Ref<engine::Graphic> Graphic;

protected:
    void ApplyNewValue(bool value) override;
};

/// For scripts.
class UGUIIndexActiveColorBinding : public UIBinding::IndexActiveBinding {
public:
    std::vector<engine::Color> Colors;
    engine::Ref<engine::Graphic> Graphic;

protected:
    void ApplyNewValue(int index) override;
};

/// The texts may contain keys: "$Buy$".
class UGUIIndexActiveTextBinding : public UIBinding::IndexActiveBinding {
public:
    std::vector<engine::Text> Texts;
    engine::Ref<engine::Label> Label;

protected:
    void ApplyNewValue(int index) override;
};

class UGUICanvasGroupAlphaBinding : public UIBinding::NumericBinding {
public:
    engine::Ref<engine::GroupOpacity> CanvasGroup;

protected:
    void ApplyNewValue(double value) override;
};

class UGUIGraphicAlphaBinding : public UIBinding::NumericBinding {
public:
    engine::Ref<engine::Graphic> Graphic;

protected:
    void ApplyNewValue(double value) override;
};

class UGUIColorBinding : public UIBinding::ColorBinding {
public:
    engine::Ref<engine::Graphic> Graphic;

protected:
    void ApplyNewValue(engine::Color value) override;
};

/// Shows the option with this index, and writes the player's choice to the model. For scripts.
class UGUIDropdownBinding : public UIBinding::NumericBinding {
public:
    engine::Ref<engine::Dropdown> Dropdown;

protected:
    void Bind() override;
    void Unbind() override;
    void ApplyNewValue(double value) override;

private:
    void ApplyVal(int index);

    bool _isShowing = false;
};

namespace UIBinding {

struct OptionData {
    engine::Text Text;
    /// The name of the option's picture, if it has one.
    engine::Text Sprite = {};

    friend bool operator==(const OptionData&, const OptionData&) = default;
};

}  // namespace UIBinding

/// Sets the options of a dropdown, from a `Property<std::vector<OptionData>>`. For scripts.
class UGUIDropdownOptionBinding : public UIBinding::ValueBinding<std::vector<UIBinding::OptionData>> {
public:
    engine::Ref<engine::Dropdown> Dropdown;

protected:
    void ApplyNewValue(std::vector<UIBinding::OptionData> options) override;
};

/// Sets how far a scroll view has scrolled: from 0 at the left to 1 at the right end, or from the lower to
/// the upper end when it scrolls only up and down. For scripts.
class UGUIScrollRectNormalizedPositionBinding : public UIBinding::PollingBinding<UIBinding::NumericBinding> {
public:
    engine::Ref<engine::ScrollView> ScrollRect;

protected:
    double GetValue() override;
    void ApplyNewPollingValue(double value) override;
};

/// For scripts.
class UGUISliderBinding : public UIBinding::PollingBinding<UIBinding::CustomBoundsNumericBinding> {
public:
    engine::Ref<engine::Slider> Slider;

protected:
    double GetValue() override;
    void ApplyNewPollingValue(double value) override;
};

/// Sets width and height; z is ignored. For scripts.
class RectTransformSizeBinding : public UIBinding::PollingBinding<UIBinding::Vector3Binding> {
protected:
    engine::Vector3 GetValue() override;
    void ApplyNewPollingValue(engine::Vector3 value) override;
};
