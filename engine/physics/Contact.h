#pragma once

#include "engine/core/Shared.h"

namespace engine {

class Collider;
class SceneObject;

/// The other side of a touch, as it was when the touch was found: by now its own handler may have moved it,
/// or returned it to a pool.
struct Contact {
    Ref<Collider> collider;
    Ref<SceneObject> object;
    Ref<SceneObject> root;
    int layer = 0;
};

}  // namespace engine
