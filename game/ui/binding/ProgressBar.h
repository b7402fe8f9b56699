#pragma once

#include "engine/ui/Image.h"
#include "game/ui/binding/NumericBinding.h"

enum class ProgressBarDirection { Horizontal, Vertival };

/// A bar that is filled from 0 to 1.
class AbstractProgressBar : public engine::Component {
public:
    ProgressBarDirection Direction = ProgressBarDirection::Horizontal;

    float Value() const { return _value; }
    void SetValue(float value);

protected:
    explicit AbstractProgressBar(float value = 0) : _value(value) {}

    virtual void Show() = 0;

private:
    float _value;
};

/// A bar that grows from the left or lower edge of its parent.
class AnchorProgressBar : public AbstractProgressBar {
public:
    engine::Ref<engine::Rectangle> RectTransform;

protected:
    void Show() override;
};

/// A bar that shows a part of an image of the filled kind. For scripts.
class FillAmountProgressBar : public AbstractProgressBar {
public:
    engine::Ref<engine::Image> Image;

protected:
    void Show() override;
};

namespace UGUIExtend {

/// A bar that shows a part of an image of the filled kind, and stretches any other image.
class ProgressBar : public AbstractProgressBar {
public:
    ProgressBar() : AbstractProgressBar(1) {}

    engine::Ref<engine::Image> Image;
    /// The size of the full bar; by default that in the template.
    engine::Vector2 Size;

protected:
    void Show() override;
};

}  // namespace UGUIExtend

class ProgressBarBinding : public UIBinding::CustomBoundsNumericBinding {
public:
    engine::Ref<AbstractProgressBar> ProgressBar;

protected:
    void ApplyNewValue(double value) override;
};
