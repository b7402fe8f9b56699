#pragma once

#include "engine/core/OrderedMap.h"
#include "game/planes/PlayerPlaneTemplateHierarchyKeeper.h"

/// Shows missiles and pods below the plane in the hangar. Each is created once and moves from plane to plane.
class PlanePendantMgr : public engine::Component {
public:
    engine::Ref<PlayerPlaneTemplateHierarchyKeeper> Keeper;  // the parts of the plane that is shown
    // A missile that is shown in place of the player's choice.
    engine::Text Missile;

    void OnCreated() override;

    void SetMissile();
    void SwitchMissile(engine::Text missileCode);
    void SetPod();
    void SwitchPod(engine::Text planeCode);

private:
    using Nodes = PlayerPlaneTemplateHierarchyKeeper::Nodes;

    engine::OrderedMap<engine::Text, Nodes> _missiles;
    engine::OrderedMap<engine::Text, engine::Ref<engine::SceneObject>> _pods;
};
