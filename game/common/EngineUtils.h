#pragma once

#include "engine/scene/SceneObject.h"

/// For scripts; the game says SceneObject::Find and SetActive.
class EngineUtils {
public:
    /// Shows or hides the object with this path below the parent. Without a parent it is looked up in the
    /// whole scene, where only active objects are found.
    static void SetGameOjectActive(std::string_view hierarchyPath, bool value,
                                   const engine::SceneObject* parent = nullptr);
};
