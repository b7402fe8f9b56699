#pragma once

#include "engine/assets/Template.h"
#include "engine/scene/SceneObject.h"
#include "game/ui/pages/PageMgr.h"

/// The battle's scene.
class Level4 : public engine::Component {
public:
    /// The parent of the battle's pages.
    engine::Ref<engine::SceneObject> UIParent;

    /// Reads the first page early: the scene opens when workers have prepared the page's pictures.
    void OnFilled() override { _page = engine::Assets::Find<engine::Template>("HUDPage"); }
    void OnCreated() override { InitUIEnv(); }

private:
    void InitUIEnv() {
        PageMgr::SetUIParent(UIParent);
        PageMgr::ShowBasePage("HUDPage");
    }

    engine::Ref<engine::Template> _page;
};
