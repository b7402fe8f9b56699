/*
 * Lays children out in a line, along one axis and across the other. Measure adds up their sizes
 * along the line and takes the largest across it. Place then reads these totals to divide the
 * group's actual size, so it relies on a Measure of the same axis before it.
 */
#include "engine/ui/LineLayout.h"

#include <algorithm>

namespace engine {

LayoutSizes LineLayout::SizesOf(const Rectangle& child, LayoutAxis axis) const {
    LayoutSizes sizes = LayoutGroup::SizesOf(child, axis);
    // A child that keeps its own size can't shrink or grow, so its minimum and preferred sizes are
    // the same.
    if (!Controls(axis)) {
        const float own = Along(child.Size(), axis);
        sizes = {own, own, 0};
    }
    const bool expands = axis == LayoutAxis::Horizontal ? _expandsWidth : _expandsHeight;
    if (expands) sizes.flexible = std::max(sizes.flexible, 1.0f);
    return sizes;
}

void LineLayout::Measure(LayoutAxis axis) {
    LayoutGroup::Measure(axis);
    const float padding = Padding().Total(axis);
    LayoutSizes total{padding, padding, 0};
    for (const Rectangle* child : Children()) {
        const LayoutSizes sizes = SizesOf(*child, axis);
        if (axis == _line) {
            total.minimum += sizes.minimum + _spacing;
            total.preferred += sizes.preferred + _spacing;
            total.flexible += sizes.flexible;
        } else {
            total.minimum = std::max(total.minimum, sizes.minimum + padding);
            total.preferred = std::max(total.preferred, sizes.preferred + padding);
            total.flexible = std::max(total.flexible, sizes.flexible);
        }
    }
    // The loop adds a spacing after each child, which is one too many: three children have only
    // two gaps.
    if (axis == _line && !Children().empty()) {
        total.minimum -= _spacing;
        total.preferred -= _spacing;
    }
    total.preferred = std::max(total.preferred, total.minimum);
    SetSizes(axis, total);
}

void LineLayout::Place(LayoutAxis axis) { axis == _line ? PlaceAlong() : PlaceAcross(); }

void LineLayout::PlaceAlong() {
    const float available = Along(Rectangle::Of(*this).Size(), _line);
    const LayoutSizes& total = Sizes(_line);
    // With a minimum of 100, a preferred size of 200 and 150 available, this is 0.5, and each
    // child gets the middle between its two sizes. Equal totals would divide by zero.
    const float fullness = total.preferred == total.minimum
                               ? 0
                               : Clamp01((available - total.minimum) / (total.preferred - total.minimum));
    const float spare = available - total.preferred;
    const bool shares = spare > 0 && total.flexible > 0;
    float start = Padding().Before(_line);
    // Alignment matters only if no child takes the spare room. StartOf adds the padding itself, so
    // it is removed here.
    if (spare > 0 && !shares) start = StartOf(_line, total.preferred - Padding().Total(_line));
    for (Rectangle* child : Children()) {
        const LayoutSizes sizes = SizesOf(*child, _line);
        const float size = Lerp(sizes.minimum, sizes.preferred, fullness) +
                           (shares ? spare / total.flexible * sizes.flexible : 0);
        PlaceWithin(*child, _line, start, size);
        start += size + _spacing;
    }
}

void LineLayout::PlaceAcross() {
    const LayoutAxis axis = Across(_line);
    const float available = Along(Rectangle::Of(*this).Size(), axis) - Padding().Total(axis);
    for (Rectangle* child : Children()) {
        const LayoutSizes sizes = SizesOf(*child, axis);
        // With 200 available, a child that prefers 80 gets 80, but a flexible one gets 200. The
        // minimum holds even when less is available.
        const float most = sizes.flexible > 0 ? std::max(available, sizes.minimum) : sizes.preferred;
        const float size = Clamp(available, sizes.minimum, most);
        PlaceWithin(*child, axis, StartOf(axis, size), size);
    }
}

// An uncontrolled child of 60 in a room of 100 is moved by 20 when centred.
void LineLayout::PlaceWithin(Rectangle& child, LayoutAxis axis, float start, float room) {
    const float size = Controls(axis) ? room : Along(child.Size(), axis);
    PlaceChild(child, axis, start + (room - size) * Fraction(Alignment(), axis), size);
}

}  // namespace engine
