#pragma once

#include "engine/scene/SceneObject.h"
#include "game/ui/pages/PageMgr.h"

/// The battle's scene.
class Level4 : public engine::Component {
public:
    /// The parent of the battle's pages.
    engine::Ref<engine::SceneObject> UIParent;

    void OnCreated() override { InitUIEnv(); }

private:
    void InitUIEnv() {
        PageMgr::SetUIParent(UIParent);
        PageMgr::ShowBasePage("HUDPage");
    }
};
