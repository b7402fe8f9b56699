#pragma once

#include "engine/ui/Slider.h"

namespace engine {

/// Shows which part of a larger area is visible, and lets the player move it.
class ScrollBar : public Control, public IDrag {
public:
    void OnEnabled() override;

    /// Where the visible part lies: 0 is the beginning, 1 the end.
    float Value() const { return _value; }
    void SetValue(float value);
    /// Which share of the whole is visible at once, from 0 to 1.
    float Size() const { return _size; }
    void SetSize(float size);

    SliderDirection direction = SliderDirection::LeftToRight;
    /// The element that shows the visible part, within its parent.
    Ref<Rectangle> handle;

    FloatEvent ValueChanged;

    void OnPointerDown(const PointerEvent& event) override;
    void OnDrag(const PointerEvent& event) override;

private:
    /// Where the pointer is along the handle's parent, from 0 at the beginning to 1; none when it misses the
    /// plane.
    std::optional<float> PlaceOf(const PointerEvent& event) const;
    void PlaceHandle();

    float _value = 0;
    float _size = 0.2f;
    float _grip = 0;
};

}  // namespace engine
