#pragma once

#include "engine/assets/Template.h"
#include "engine/scene/SceneObject.h"
#include "game/boot/LoadingPage.h"

/// The base of scenes that the player only waits in: shows the loading page.
class LoadingLevel : public engine::Component {
public:
    /// The parent of this scene's pages.
    engine::Ref<engine::SceneObject> UIParent;

    void OnFilled() override;
    void OnCreated() override;

protected:
    engine::Ref<::LoadingPage> LoadingPage;

private:
    engine::Ref<engine::Template> _page;
};
