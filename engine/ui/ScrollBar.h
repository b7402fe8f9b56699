#pragma once

#include "engine/ui/Slider.h"

namespace engine {

/// Shows and sets which part of something larger is seen.
class ScrollBar : public Control, public IDrag {
public:
    void OnEnabled() override;

    /// From 0, the beginning, to 1.
    float Value() const { return _value; }
    void SetValue(float value);
    /// How much is seen at once, from 0 to 1.
    float Size() const { return _size; }
    void SetSize(float size);

    SliderDirection direction = SliderDirection::LeftToRight;
    /// As long as its part of its parent.
    Ref<Rectangle> handle;

    FloatEvent ValueChanged;

    void OnPointerDown(const PointerEvent& event) override;
    void OnDrag(const PointerEvent& event) override;

private:
    /// Of the pointer, on the way that the handle's beginning can go.
    std::optional<float> PlaceOf(const PointerEvent& event) const;
    void PlaceHandle();

    float _value = 0;
    float _size = 0.2f;
    float _grip = 0;
};

}  // namespace engine
