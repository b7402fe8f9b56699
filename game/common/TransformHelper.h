#pragma once

#include "engine/scene/SceneObject.h"

class TransformHelper {
public:
    /// A direct child of this name, or else the first one below the children.
    static engine::SceneObject* FindChild(const engine::SceneObject* parentTF, std::string_view childName);
    /// Turns it by this part of the way towards the direction; for every frame.
    static void LookAtTarget(engine::SceneObject* transform, const engine::Vector3& targetDir,
                             float rotationSpeed);
    /// The answer looks like "Root/Child/Leaf".
    static engine::Text GetHierarchy(const engine::SceneObject* trans);
};
