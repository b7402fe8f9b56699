#pragma once

#include <span>

#include "engine/core/Shared.h"

namespace engine {

class Component;
class SceneObject;

/// Calls the callbacks of components, in the order in which these became active.
class Lifecycle {
public:
    /// Must be called when trees have become active or inactive in the scene, or when a component was added
    /// to an active object.
    static void Activate(std::span<const Ref<SceneObject>> roots);
    static void Deactivate(SceneObject& root);
    static void Activate(Component& component);
    /// Enables or disables the component, by its own switch and its object's.
    static void Refresh(Component& component);

    static void DestroyLater(SceneObject& object);
    static void DestroyLater(Component& component);
    static void DestroyNow(SceneObject& object);

    // The frame calls these in their order.
    static void StartPending();
    static void UpdateAll();
    static void LateUpdateAll();
    static void DestroyPending();

    static void DropUpdate(Component& component);
    static void DropLateUpdate(Component& component);
    static void Reset();

private:
    class Turns;
    class Members;

    static Turns& Updates();
    static Turns& LateUpdates();
    static void Create(Component& component);
    static void Enable(Component& component);
    static void Disable(Component& component);
    static void Start(Component& component);
    static void Destroy(Component& component);
    static void Bury(SceneObject& object);
};

}  // namespace engine
