/*
 * Shifts a bubble's background along one axis, each frame after the updates, just far enough to
 * lie within the UI parent. The shift is always measured from the position stored in OnCreated, so
 * the background returns there once there is room.
 */
#include "game/ui/widgets/BubblePositionAdjust.h"

#include "game/ui/pages/PageMgr.h"

using namespace engine;

void BubblePositionAdjust::OnCreated() {
    if (BKG) _originalPosition = BKG->AnchoredPosition();
}

void BubblePositionAdjust::LateUpdate() {
    const Rectangle* screen = PageMgr::UIParent() ? Rectangle::Of(PageMgr::UIParent()) : nullptr;
    if (!screen || !BKG) return;
    const LayoutAxis axis = isVertical ? LayoutAxis::Vertical : LayoutAxis::Horizontal;
    const float original = Along(_originalPosition, axis);
    Vector2 place = BKG->AnchoredPosition();
    const float now = Along(place, axis);
    Along(place, axis) = original + WayIn(*screen, axis, now - original);
    // Moving it costs time, since all children compute their places anew.
    if (std::abs(Along(place, axis) - now) > 0.01f) BKG->SetAnchoredPosition(place);
}

float BubblePositionAdjust::WayIn(const Rectangle& screen, LayoutAxis axis, float moved) const {
    const auto corners = BKG->WorldCorners();
    const Vector3 lowCorner = screen.Object()->PointToLocal(corners[0]);
    const Vector3 highCorner = screen.Object()->PointToLocal(corners[2]);
    const Vector2 low = Vector2(lowCorner.x, lowCorner.y) - Vector2(Padding.left, Padding.bottom);
    const Vector2 high = Vector2(highCorner.x, highCorner.y) + Vector2(Padding.right, Padding.top);
    const Rect whole = screen.LocalRect();

    // Taking off the present shift gives the edges at the original place, so the result stays the
    // same from frame to frame. If the screen starts at -500 and the original lower edge is at
    // -560, this is 60, before and after the move.
    const float below = Along(whole.Position(), axis) - (Along(low, axis) - moved);
    const float above = Along(whole.Position() + whole.Size(), axis) - (Along(high, axis) - moved);
    // A negative value means the upper or right edge sticks out, and it wins when the background
    // is too large for both sides.
    return above < 0 ? above : std::max(below, 0.0f);
}
