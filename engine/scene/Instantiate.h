#pragma once

#include "engine/scene/SceneObject.h"

namespace engine {

/// Copies an object with its tree: a template's, or a live one as it is now. References inside the tree point
/// into the copy; run-time listeners, routines and tweens stay behind. The copy can be used immediately.
SceneObject* Instantiate(const SceneObject* original, SceneObject* parent = nullptr);
SceneObject* Instantiate(const SceneObject* original, const Vector3& position, const Quaternion& rotation,
                         SceneObject* parent = nullptr);

/// Copies in the same way, but the copy belongs to no scene, and its callbacks don't run yet.
Ref<SceneObject> CopyInert(const SceneObject* original);

}  // namespace engine
