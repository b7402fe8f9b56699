#pragma once

#include "engine/ui/Control.h"
#include "engine/ui/Rectangle.h"

namespace engine {

/// The direction in which a slider's value grows.
enum class SliderDirection { LeftToRight, RightToLeft, BottomToTop, TopToBottom };

constexpr LayoutAxis AxisOf(SliderDirection direction) {
    return direction <= SliderDirection::RightToLeft ? LayoutAxis::Horizontal : LayoutAxis::Vertical;
}
/// Converts between a share of the value's range and a share of the way from left to right or bottom to top.
/// Both directions use the same formula.
constexpr float Oriented(SliderDirection direction, float fraction) {
    const bool isReversed =
        direction == SliderDirection::RightToLeft || direction == SliderDirection::TopToBottom;
    return isReversed ? 1 - fraction : fraction;
}

/// Lets the player choose a value in a range by dragging a handle.
class Slider : public Control, public IDrag {
public:
    void OnEnabled() override;

    float Value() const { return _value; }
    void SetValue(float value);
    float NormalizedValue() const { return InverseLerp(_minimum, _maximum, _value); }
    void SetNormalizedValue(float fraction) { SetValue(Lerp(_minimum, _maximum, fraction)); }
    float Minimum() const { return _minimum; }
    void SetMinimum(float minimum);
    float Maximum() const { return _maximum; }
    void SetMaximum(float maximum);
    bool WholeNumbers() const { return _wholeNumbers; }
    void SetWholeNumbers(bool whole);

    SliderDirection direction = SliderDirection::LeftToRight;
    /// Reaches from the beginning to the value, within its parent.
    Ref<Rectangle> fill;
    /// Lies at the value, within its parent.
    Ref<Rectangle> handle;

    FloatEvent ValueChanged;

    void OnPointerDown(const PointerEvent& event) override;
    void OnDrag(const PointerEvent& event) override;

private:
    float Allowed(float value) const;
    void Follow(const PointerEvent& event);
    void PlaceParts();

    float _minimum = 0;
    float _maximum = 1;
    bool _wholeNumbers = false;
    float _value = 0;
    Vector2 _grip;  // from the handle's middle to the point where the pointer took it
};

}  // namespace engine
