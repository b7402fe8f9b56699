#pragma once

#include "engine/core/OrderedMap.h"
#include "game/planes/PlayerPlaneTemplateHierarchyKeeper.h"

/// What hangs below the plane in the hangar. Each missile and pod is made once and moves from plane to plane.
class PlanePendantMgr : public engine::Component {
public:
    engine::Ref<PlayerPlaneTemplateHierarchyKeeper> Keeper;  // of the plane that is shown
    engine::Text Missile;                                    // shown in place of the one that he has chosen

    void OnCreated() override;
    void OnDestroyed() override;

    void SetMissile();
    void SwitchMissile(engine::Text missileCode);
    void SetPod();
    void SwitchPod(engine::Text planeCode);

private:
    using Nodes = PlayerPlaneTemplateHierarchyKeeper::Nodes;

    engine::OrderedMap<engine::Text, Nodes> _missiles;
    engine::OrderedMap<engine::Text, engine::Ref<engine::SceneObject>> _pods;
};
