/*
 * Turns pointer positions into a value within a range and shows it by moving the anchors of the
 * fill and the handle. A press or drag goes through Follow to SetValue, which limits the value,
 * places the parts and then tells the listeners. Changes of the range take the same way.
 */
#include "engine/ui/Slider.h"

namespace engine {

void Slider::OnEnabled() {
    Control::OnEnabled();
    PlaceParts();
}

void Slider::SetValue(float value) {
    value = Allowed(value);
    // Compared after limiting: with whole numbers, dragging from 3 to 3.4 gives 3 again and tells
    // nobody.
    if (_value == value) return;
    _value = value;
    PlaceParts();
    ValueChanged.Invoke(value);
}

void Slider::SetMinimum(float minimum) {
    _minimum = minimum;
    SetValue(_value);
    // SetValue returns early for an unchanged value, though its place has moved: 5 lies at 0.5 in
    // 0 to 10, but at 0.25 in 0 to 20.
    PlaceParts();
}

void Slider::SetMaximum(float maximum) {
    _maximum = maximum;
    SetValue(_value);
    PlaceParts();
}

void Slider::SetWholeNumbers(bool whole) {
    _wholeNumbers = whole;
    SetValue(_value);
}

float Slider::Allowed(float value) const {
    return Clamp(_wholeNumbers ? Round(value) : value, _minimum, _maximum);
}

void Slider::OnPointerDown(const PointerEvent& event) {
    Control::OnPointerDown(event);
    _grip = {};
    if (handle)
        if (const auto point = handle->PointAt(event.position, event.camera))
            if (handle->LocalRect().Contains(*point)) _grip = *point - handle->LocalRect().Center();
    Follow(event);
}

void Slider::OnDrag(const PointerEvent& event) { Follow(event); }

void Slider::Follow(const PointerEvent& event) {
    const Rectangle* part = handle ? handle.Get() : fill.Get();
    const Rectangle* track = part ? part->Parent() : nullptr;
    if (!track || !IsInteractable()) return;
    const auto point = track->PointAt(event.position, event.camera);
    const LayoutAxis axis = AxisOf(direction);
    const Rect area = track->LocalRect();
    if (!point || Along(area.Size(), axis) <= 0) return;
    const float place = Along(*point - _grip - area.Position(), axis) / Along(area.Size(), axis);
    SetNormalizedValue(Oriented(direction, Clamp01(place)));
}

void Slider::PlaceParts() {
    const LayoutAxis axis = AxisOf(direction);
    const float place = Oriented(direction, NormalizedValue());
    const float start = Oriented(direction, 0);
    Vector2 low(0, 0), high(1, 1);
    if (fill) {
        // From right to left, the share 0.3 gives start 1 and place 0.7, so the fill covers 0.7 to
        // 1.
        Along(low, axis) = std::min(start, place);
        Along(high, axis) = std::max(start, place);
        fill->SetAnchors(low, high);
    }
    if (handle) {
        Along(low, axis) = Along(high, axis) = place;
        handle->SetAnchors(low, high);
    }
}

}  // namespace engine
