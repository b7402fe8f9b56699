#pragma once

#include "engine/ui/Slider.h"

namespace engine {

/// Shows and sets which part of something larger is seen.
class ScrollBar : public Control, public IDrag {
public:
    void OnEnabled() override;

    /// Where the seen part lies: 0 is the beginning, 1 the end.
    float Value() const { return _value; }
    void SetValue(float value);
    /// How much of the whole is seen at once, from 0 to 1.
    float Size() const { return _size; }
    void SetSize(float size);

    SliderDirection direction = SliderDirection::LeftToRight;
    /// Covers the seen part of its parent.
    Ref<Rectangle> handle;

    FloatEvent ValueChanged;

    void OnPointerDown(const PointerEvent& event) override;
    void OnDrag(const PointerEvent& event) override;

private:
    /// Where along the handle's parent the pointer is, from 0 at the beginning to 1; none when it
    /// misses the plane.
    std::optional<float> PlaceOf(const PointerEvent& event) const;
    void PlaceHandle();

    float _value = 0;
    float _size = 0.2f;
    float _grip = 0;
};

}  // namespace engine
