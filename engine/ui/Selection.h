#pragma once

#include "engine/scene/SceneObject.h"

namespace engine {

/// The object of the UI that was pressed last, or that code has selected: the input field that gets what is
/// typed, the element whose bubble is open.
class Selection {
public:
    /// None after a press outside of all controls, and when the object was destroyed.
    static SceneObject* Current();
    static void Set(SceneObject* object);
};

}  // namespace engine
