/*
 * Insets or shifts an element by the free space that CanvasPaddingHelper gives for its id.
 * OnCreated saves the template's placement, and Handle starts from it each time, so repeated calls
 * do not add up.
 */
#include "game/ui/widgets/CanvasPadding.h"

#include "engine/render/Screen.h"
#include "game/ui/widgets/CanvasPaddingHelper.h"

using namespace engine;

void CanvasPadding::OnCreated() {
    const Rectangle& frame = Rectangle::Of(*this);
    _position = frame.AnchoredPosition();
    _anchorMin = frame.AnchorMin();
    _anchorMax = frame.AnchorMax();
    _area = CanvasPaddingHelper::SafeArea(id);
}

void CanvasPadding::LateUpdate() {
    if (!useDeviceOrientation) return;
    const ScreenOrientation orientation = Screen::Orientation();
    const bool isTurned = orientation == ScreenOrientation::LandscapeRight;
    // Orientations other than the two landscape ones, such as portrait, keep the last state.
    if (isTurned == _isTurned || (!isTurned && orientation != ScreenOrientation::LandscapeLeft)) return;
    _isTurned = isTurned;
    Handle();
}

Padding CanvasPadding::CurrentPadding() const {
    const auto on = [this](Sides side, float width) {
        return static_cast<int>(mode) & static_cast<int>(side) ? width : 0;
    };
    Padding padding{.left = on(Sides::Left, _area.left),
                    .right = on(Sides::Right, _area.right),
                    .top = on(Sides::Top, _area.top),
                    .bottom = on(Sides::Bottom, _area.bottom)};
    // The areas are listed for LandscapeLeft; the other way round, the notch is on the opposite
    // side.
    if (_isTurned) std::swap(padding.left, padding.right);
    return padding;
}

void CanvasPadding::Handle() {
    Rectangle& frame = Rectangle::Of(*this);
    // The template's anchors must be back before the size is read, or an earlier inset would
    // shrink it.
    frame.SetAnchors(_anchorMin, _anchorMax);
    const Padding padding = CurrentPadding();
    const Vector2 low(padding.left, padding.bottom), high(padding.right, padding.top);
    const Vector2 size = frame.Size();
    if (posMoveMode == PosMoveMode::Position) {
        // Equal paddings on opposite sides cancel out; 85 on the left alone moves the element 85
        // to the right.
        frame.SetAnchoredPosition(_position + low - high);
    } else if (size.x > 0 && size.y > 0) {
        frame.SetAnchoredPosition(_position);
        // Anchors are fractions, so a left padding of 85 at a width of 1700 becomes 0.05. The
        // check above avoids a division by zero.
        frame.SetAnchors(low / size, Vector2::One - high / size);
    }
}
