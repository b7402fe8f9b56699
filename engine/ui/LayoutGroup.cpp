/*
 * Does what layout groups have in common: they are watched while enabled, gather their children
 * and align their contents. The horizontal Measure fills the list of children, and the later steps
 * of both axes use it again, so that call must come first.
 */
#include "engine/ui/LayoutGroup.h"

#include "engine/ui/Layout.h"
#include "engine/ui/LayoutElement.h"

namespace engine {

void LayoutGroup::OnEnabled() {
    // Comes before Watch, whose mark is dropped if the rectangle has neither a group nor a fitter.
    Rectangle::Of(*this).Announce(&Rectangle::Neighbours::group, this);
    Layout::Watch(*this);
}

void LayoutGroup::OnDisabled() {
    _children.clear();
    Layout::Unwatch(*this);
    Rectangle::Of(*this).Withdraw(&Rectangle::Neighbours::group, this);
}

void LayoutGroup::SetPadding(const engine::Padding& padding) { Change(_padding, padding); }
void LayoutGroup::SetAlignment(engine::Alignment alignment) { Change(_alignment, alignment); }

void LayoutGroup::MarkLayout() {
    if (IsRunning()) Layout::Mark(Rectangle::Of(*this));
}

void LayoutGroup::Measure(LayoutAxis axis) {
    if (axis != LayoutAxis::Horizontal) return;
    _children.clear();
    CollectChildren(_children);
}

void LayoutGroup::CollectChildren(std::vector<Rectangle*>& children) const {
    for (const auto& child : Object()->Children()) {
        Rectangle* rectangle = Rectangle::Of(child);
        if (!rectangle || !child->IsActive()) continue;
        const LayoutElement* element = rectangle->Beside().element;
        if (!element || !element->IgnoresLayout()) children.push_back(rectangle);
    }
}

LayoutSizes LayoutGroup::SizesOf(const Rectangle& child, LayoutAxis axis) const {
    return {Layout::Minimum(child, axis), Layout::Preferred(child, axis), Layout::Flexible(child, axis)};
}

void LayoutGroup::PlaceChild(Rectangle& child, LayoutAxis axis, float start, float size) {
    child.PlaceFromEdge(axis, start, size);
}

// With a width of 300, paddings of 10 and 20 and contents of 170, 100 are free, so centred
// contents start at 10 + 50 = 60. Contents that are too large make the free space negative and
// stick out.
float LayoutGroup::StartOf(LayoutAxis axis, float contents) const {
    const float free = Along(Rectangle::Of(*this).Size(), axis) - _padding.Total(axis) - contents;
    return _padding.Before(axis) + free * Fraction(_alignment, axis);
}

}  // namespace engine
