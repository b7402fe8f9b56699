#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Dropdown.h"
#include "engine/ui/GroupOpacity.h"
#include "engine/ui/Label.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Toggle.h"
#include "game/ui/binding/BooleanBinding.h"
#include "game/ui/binding/PollingBinding.h"

// What the elements of pages show of a model. Each works on the element beside it unless another one is set.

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

/// Also makes the button usable or not.
class UGUIButtonColorInteractableBinding : public UGUIActiveColorBinding {
public:
    engine::Ref<engine::Button> Button;

protected:
    void ApplyNewValue(bool value) override;
};

/// Texts may hold keys: "$Buy$".
class UGUIActiveTextBinding : public UIBinding::BooleanBinding {
public:
    engine::Text ActiveText;
    engine::Text DeactiveText;
    engine::Ref<engine::Label> Label;

protected:
    void ApplyNewValue(bool value) override;
};

/// Buttons, toggles, sliders, input fields and dropdowns can be used or not.
class UGUIInteractableBinding : public UIBinding::BooleanBinding {
public:
    engine::Ref<engine::Control> Selectable;

protected:
    void ApplyNewValue(bool value) override;
};

/// The player's choice goes into the model too.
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

/// Hides what is drawn; the object stays active.
class UGUIVisibleBinding : public UIBinding::BooleanBinding {
public:
    engine::Ref<engine::Graphic> Graphic;

protected:
    void ApplyNewValue(bool value) override;
};

class UGUIIndexActiveColorBinding : public UIBinding::IndexActiveBinding {
public:
    std::vector<engine::Color> Colors;
    engine::Ref<engine::Graphic> Graphic;

protected:
    void ApplyNewValue(int index) override;
};

/// Texts may hold keys: "$Buy$".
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

/// The place of the chosen option. The player's choice goes into the model too.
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
    /// The name of its picture, if it has one.
    engine::Text Sprite = {};

    friend bool operator==(const OptionData&, const OptionData&) = default;
};

}  // namespace UIBinding

/// What there is to choose from: `Property<std::vector<OptionData>>`.
class UGUIDropdownOptionBinding : public UIBinding::ValueBinding<std::vector<UIBinding::OptionData>> {
public:
    engine::Ref<engine::Dropdown> Dropdown;

protected:
    void ApplyNewValue(std::vector<UIBinding::OptionData> options) override;
};

/// From 0 at the left to 1 at the right end; for one that scrolls only up and down, from its lower to its
/// upper end.
class UGUIScrollRectNormalizedPositionBinding : public UIBinding::PollingBinding<UIBinding::NumericBinding> {
public:
    engine::Ref<engine::ScrollView> ScrollRect;

protected:
    double GetValue() override;
    void ApplyNewPollingValue(double value) override;
};

class UGUISliderBinding : public UIBinding::PollingBinding<UIBinding::CustomBoundsNumericBinding> {
public:
    engine::Ref<engine::Slider> Slider;

protected:
    double GetValue() override;
    void ApplyNewPollingValue(double value) override;
};

/// Width and height; z is left out.
class RectTransformSizeBinding : public UIBinding::PollingBinding<UIBinding::Vector3Binding> {
protected:
    engine::Vector3 GetValue() override;
    void ApplyNewPollingValue(engine::Vector3 value) override;
};
