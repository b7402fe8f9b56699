/*
 * Overrides both halves of the row layout, measuring and placing, so that a child with an image
 * graphic is neither stretched nor squeezed.
 */
#include "game/ui/widgets/ButtonLayoutGroup.h"

#include "engine/ui/Image.h"

using namespace engine;

namespace {
bool IsImage(const Rectangle& child) { return dynamic_cast<const Image*>(child.Beside().graphic); }
}  // namespace

LayoutSizes ButtonLayoutGroup::SizesOf(const Rectangle& child, LayoutAxis axis) const {
    LayoutSizes sizes = RowLayout::SizesOf(child, axis);
    if (IsImage(child)) sizes.minimum = sizes.preferred = Along(child.Size(), axis);
    return sizes;
}

void ButtonLayoutGroup::PlaceChild(Rectangle& child, LayoutAxis axis, float start, float size) {
    if (IsImage(child)) {
        const float own = Along(child.Size(), axis);
        // The spare room is split by the alignment: an image of 40 in a space of 100, with a
        // fraction of 0.5, starts 30 further on.
        start += (size - own) * Fraction(Alignment(), axis);
        size = own;
    }
    RowLayout::PlaceChild(child, axis, start, size);
}
