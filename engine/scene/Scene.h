#pragma once

#include "engine/scene/SceneObject.h"

namespace engine {

/// A loaded scene: its name and its root objects.
class Scene : public Shared {
public:
    explicit Scene(std::string_view name) : _name(name) {}

    const Text& Name() const { return _name; }

    /// Adds a tree that belonged to no scene. Lifecycle::Activate must follow, to run its callbacks.
    void Adopt(Ref<SceneObject> root);

private:
    friend class SceneObject;
    friend class Scenes;

    Text _name;
    std::vector<Ref<SceneObject>> _roots;
};

}  // namespace engine
