#pragma once

#include "engine/ui/Rectangle.h"

namespace engine {

/// Sets the sizes and places of rectangles once a frame, by what their contents need. Widths are measured
/// from the inside out, and set from the outside in. Then the same happens with heights, since the height of
/// a text depends on its width.
class Layout {
public:
    /// Adds the rectangle and the groups around it to this frame's pass. A mark during a pass counts for the
    /// next frame.
    static void Mark(Rectangle& rectangle);
    /// Lays out the rectangle and everything below it immediately.
    static void RebuildNow(Rectangle& rectangle);
    static bool IsRunning();

    // The sizes that the components of a rectangle need together.
    static float Minimum(const Rectangle& rectangle, LayoutAxis axis);
    /// Never less than the minimum.
    static float Preferred(const Rectangle& rectangle, LayoutAxis axis);
    static float Flexible(const Rectangle& rectangle, LayoutAxis axis);

    static void Run();
    static void Reset();

private:
    friend class LayoutGroup;
    friend class SizeFitter;

    /// Observes a group or fitter, which is marked when its own size has changed.
    static void Watch(const Component& component);
    static void Unwatch(const Component& component);
    static void MarkResized();
};

}  // namespace engine
