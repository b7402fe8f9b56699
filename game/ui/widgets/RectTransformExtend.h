/*
 * Gives the sizes of rectangles and converts points between world space and a rectangle's local
 * space.
 */
#pragma once

#include "engine/ui/Rectangle.h"

class RectTransformExtend {
public:
    /// The rectangle's middle in the world.
    static engine::Vector3 GetWidgetWorldPoint(const engine::Rectangle* target) {
        // The centre of the local rectangle is used because the object's own position is its
        // pivot, which need not be in the middle.
        return target->Object()->PointToWorld(target->LocalRect().Center());
    }
    // The result counts from the target's own origin.
    static engine::Vector3 GetWorldPointInWidget(const engine::Rectangle* target,
                                                 const engine::Vector3& worldPoint) {
        return target->Object()->PointToLocal(worldPoint);
    }
    static float Width(const engine::Rectangle* rect) { return rect->Width(); }
    static float Height(const engine::Rectangle* rect) { return rect->Height(); }
};
