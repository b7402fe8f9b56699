#pragma once

#include "engine/ui/PointerEvent.h"

namespace engine {

/// Brings touches to the elements of the UI.
class Pointers {
public:
    /// Part of the frame's input: a press first selects, then the handlers run.
    static void Handle();
    static void Reset();

    /// A pointer that moved farther than this drags and no longer clicks. In pixels.
    static float DragThreshold();
    static void SetDragThreshold(float pixels);
};

}  // namespace engine
