#pragma once

#include "engine/scene/SceneObject.h"

class TransformHelper {
public:
    /// Finds a direct child with this name, or otherwise the first descendant with it.
    static engine::SceneObject* FindChild(const engine::SceneObject* parentTF, std::string_view childName);
    /// Turns the object by this share of the way towards the direction. It is meant for every frame. For
    /// scripts.
    static void LookAtTarget(engine::SceneObject* transform, const engine::Vector3& targetDir,
                             float rotationSpeed);
    /// The object's path, such as "Root/Child/Leaf".
    static engine::Text GetHierarchy(const engine::SceneObject* trans);
};
