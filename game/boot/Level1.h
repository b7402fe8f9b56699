#pragma once

#include "engine/scene/SceneObject.h"

/// Logs the player in when its scene begins.
class Level1 : public engine::Component {
public:
    /// The parent of this scene's pages.
    engine::Ref<engine::SceneObject> UIParent;

    /// A new installation is known by its device until the player has an account of his own.
    void OnCreated() override;
    void Start() override;
};
