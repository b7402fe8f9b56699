#pragma once

#include "game/planes/PlaneMaterialLoader.h"

/// Finds places on the model of a player's plane, by the names of its nodes.
class PlayerPlaneTemplateHierarchyKeeper : public engine::Component {
public:
    using Nodes = std::vector<engine::Ref<engine::SceneObject>>;

    engine::Text PlaneCode;
    engine::Ref<engine::SceneObject> Pod;
    engine::Ref<engine::SceneObject> CannonGun;
    engine::Ref<engine::SceneObject> CannonGun2;
    engine::Ref<engine::SceneObject> Wheel;
    Nodes LeftMissiles = Nodes(2);
    Nodes RightMissiles = Nodes(2);
    engine::Ref<::PlaneMaterialLoader> PlaneMaterialLoader;
    engine::Ref<engine::SceneObject> TL;  // wing tips: left and right
    engine::Ref<engine::SceneObject> TR;

    void OnFilled() override;
    /// Detaches the missiles in the hangar, which all planes share, so that they are not destroyed with this
    /// one.
    void OnDestroyed() override;

    /// Hangs missiles below the wings, or hides them when the plane has no place for them.
    void SetMissile(const engine::Text& missileCode, const Nodes& missiles);
    void SetPod(const engine::Text& podName, engine::SceneObject* pod);

private:
    bool _sharesMissiles = false;  // false in battles, where the plane has its own
};
