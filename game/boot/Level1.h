#pragma once

#include "engine/scene/SceneObject.h"

/// Logs the player in, and goes on when the server has said who he is.
class Level1 : public engine::Component {
public:
    /// The parent of this scene's pages.
    engine::Ref<engine::SceneObject> UIParent;

    /// A new installation is known by its device until the player has an account of his own.
    void OnCreated() override;
    void Start() override;
    void OnDestroyed() override;

private:
    void UserProfileUpdate();
};
