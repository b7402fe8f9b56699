#pragma once

#include "engine/scene/SceneObject.h"

namespace engine {

/// The one object of the UI that was pressed last, or that code chose: the input field that gets what is
/// typed, the element whose bubble is open.
class Selection {
public:
    /// None after a press beside all controls, and once the object was destroyed.
    static SceneObject* Current();
    static void Set(SceneObject* object);
};

}  // namespace engine
