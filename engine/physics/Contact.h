#pragma once

#include "engine/core/Shared.h"

namespace engine {

class Collider;
class SceneObject;

/// The other side of a touch, as it was when the touch was found: its handler may since have pooled or moved
/// it.
struct Contact {
    Ref<Collider> collider;
    Ref<SceneObject> object;
    Ref<SceneObject> root;
    int layer = 0;
};

}  // namespace engine
