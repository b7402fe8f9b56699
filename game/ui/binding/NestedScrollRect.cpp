/*
 * Decides at the beginning of a drag whether the list or the page scrolls, and keeps to that until
 * the next drag. Both views get the beginning and the end, but only the chosen one gets the
 * movement between.
 */
#include "game/ui/binding/NestedScrollRect.h"

using namespace engine;

void NestedScrollRect::OnBeginDrag(const PointerEvent& event) {
    ScrollView::OnBeginDrag(event);
    if (associateScrollRect) associateScrollRect->OnBeginDrag(event);
    _isAssociateDragged = IsForAssociate(event.movement);
}

void NestedScrollRect::OnDrag(const PointerEvent& event) {
    if (!_isAssociateDragged)
        ScrollView::OnDrag(event);
    else if (associateScrollRect)
        associateScrollRect->OnDrag(event);
}

void NestedScrollRect::OnEndDrag(const PointerEvent& event) {
    ScrollView::OnEndDrag(event);
    if (associateScrollRect) associateScrollRect->OnEndDrag(event);
}

bool NestedScrollRect::IsForAssociate(const Vector2& movement) const {
    const ScrollView* page = associateScrollRect;
    const bool isCrossed =
        page && horizontal != vertical && page->horizontal == vertical && page->vertical == horizontal;
    const Vector2 way(std::abs(movement.x), std::abs(movement.y));
    const Vector2 across = horizontal ? Vector2::Up : Vector2::Right;
    // With the default settings a sideways list gives the page a movement of (3, 8): 8 is at least
    // 5, and the angle is about 21 degrees. (6, 8) is about 37 degrees off and stays with the
    // list.
    return isCrossed && Vector2::Dot(way, across) >= (1 - sensitivity) * 10 &&
           Vector2::Angle(way, across) <= maxAngle;
}
