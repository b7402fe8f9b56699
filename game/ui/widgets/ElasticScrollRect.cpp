/*
 * When a drag ends, picks the nearest active child, scrolls to it over ElasticTime and reports its
 * index to the listeners. The event comes when the scrolling starts, not when it arrives.
 */
#include "game/ui/widgets/ElasticScrollRect.h"

#include "game/ui/widgets/ScrollRectExtend.h"

using namespace engine;

void ElasticScrollRect::OnEndDrag(const PointerEvent& event) {
    Rectangle* nearest = NearestChild();
    if (nearest)
        ScrollRectExtend::Move2TargetPosition(this, nearest, ElasticTime, Vector2::Zero, Ease::Linear);
    OnEndDragIndex.Invoke(nearest ? nearest->Object()->ChildIndex() : -1);
    ScrollView::OnEndDrag(event);
}

/// The child whose pivot is nearest to the middle.
Rectangle* ElasticScrollRect::NearestChild() const {
    if (!content) return nullptr;
    const Rectangle& window = viewport ? *viewport : Rectangle::Of(*this);
    Rectangle* nearest = nullptr;
    float least = vertical ? window.Width() / 2 : window.Height();
    for (const auto& child : content->Object()->Children()) {
        // In the window's local space the distance counts from its origin, along the scrolling
        // axis alone.
        const Vector3 place = window.Object()->PointToLocal(child->Position());
        const float distance = std::abs(vertical ? place.y : place.x);
        // Only a greater distance is skipped, so of two equally near children the later one wins.
        if (!child->IsActive() || distance > least) continue;
        nearest = Rectangle::Of(child);
        least = distance;
    }
    return nearest;
}
