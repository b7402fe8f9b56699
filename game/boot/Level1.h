#pragma once

#include "engine/scene/SceneObject.h"

/// Logs the player in, and goes on when the server has said who he is.
class Level1 : public engine::Component {
public:
    /// The parent of this scene's pages.
    engine::Ref<engine::SceneObject> UIParent;

    /// A new installation is known by its device until the player has an account of his own.
    void OnCreated() override;
    void Start() override { StartRoutine(GetUserProfile()); }
    void OnDestroyed() override;

private:
    engine::Routine GetUserProfile();
    void UserProfileUpdate() { _loginSuccess = true; }

    bool _loginSuccess = false;
};
