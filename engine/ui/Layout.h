#pragma once

#include "engine/ui/Rectangle.h"

namespace engine {

/// Sizes and places rectangles by what their contents need, once a frame. Widths are measured from the inside
/// out and given from the outside in, then the same happens with heights: a wrapped text is as high as its
/// width lets it be.
class Layout {
public:
    /// Queues the rectangle, with the groups around it, for this frame's pass. A mark made during a pass
    /// counts for the next frame.
    static void Mark(Rectangle& rectangle);
    /// Lays out the rectangle and what is below it now.
    static void RebuildNow(Rectangle& rectangle);
    static bool IsRunning();

    // The sizes that the components beside a rectangle ask for together.
    static float Minimum(const Rectangle& rectangle, LayoutAxis axis);
    /// Never less than the minimum.
    static float Preferred(const Rectangle& rectangle, LayoutAxis axis);
    static float Flexible(const Rectangle& rectangle, LayoutAxis axis);

    static void Run();
    static void Reset();

private:
    friend class LayoutGroup;
    friend class SizeFitter;

    /// Groups and fitters are watched: they are marked when their own size has changed.
    static void Watch(const Component& component);
    static void Unwatch(const Component& component);
    static void MarkResized();
};

}  // namespace engine
