/*
 * Turns a value from 0 to 1 into the anchors of a handle within its parent, and pointer positions
 * back into a value. A press fixes the grip, the spot of the handle that the pointer holds, and
 * then acts as a first drag. ValueChanged is raised only when the clamped value differs, after the
 * handle has moved.
 */
#include "engine/ui/ScrollBar.h"

namespace engine {

void ScrollBar::OnEnabled() {
    Control::OnEnabled();
    PlaceHandle();
}

void ScrollBar::SetValue(float value) {
    value = Clamp01(value);
    if (_value == value) return;
    _value = value;
    PlaceHandle();
    ValueChanged.Invoke(value);
}

void ScrollBar::SetSize(float size) {
    if (_size == Clamp01(size)) return;
    _size = Clamp01(size);
    PlaceHandle();
}

void ScrollBar::OnPointerDown(const PointerEvent& event) {
    Control::OnPointerDown(event);
    const auto place = PlaceOf(event);
    if (!place) return;
    // The handle travels only over the share that it doesn't cover: with size 0.2 and value 0.5 it
    // spans 0.4 to 0.6.
    const float start = _value * (1 - _size);
    const bool isOnHandle = *place >= start && *place <= start + _size;
    // A press on the handle doesn't make it jump; a press beside it brings its middle to the
    // pointer, as far as the track allows.
    _grip = isOnHandle ? *place - start : _size / 2;
    OnDrag(event);
}

void ScrollBar::OnDrag(const PointerEvent& event) {
    const auto place = PlaceOf(event);
    // A handle that fills the track has no way to go, and the division would be by zero.
    if (place && IsInteractable() && _size < 1) SetValue((*place - _grip) / (1 - _size));
}

std::optional<float> ScrollBar::PlaceOf(const PointerEvent& event) const {
    const Rectangle* track = handle ? handle->Parent() : nullptr;
    const auto point = track ? track->PointAt(event.position, event.camera) : std::nullopt;
    const LayoutAxis axis = AxisOf(direction);
    if (!point || Along(track->Size(), axis) <= 0) return std::nullopt;
    const Rect area = track->LocalRect();
    return Oriented(direction, Along(*point - area.Position(), axis) / Along(area.Size(), axis));
}

void ScrollBar::PlaceHandle() {
    if (!handle) return;
    const LayoutAxis axis = AxisOf(direction);
    const float start = _value * (1 - _size);
    const float a = Oriented(direction, start), b = Oriented(direction, start + _size);
    Vector2 low(0, 0), high(1, 1);
    Along(low, axis) = std::min(a, b);
    Along(high, axis) = std::max(a, b);
    handle->SetAnchors(low, high);
}

}  // namespace engine
