#pragma once

#include "game/planes/PlaneMaterialLoader.h"

/// The places on the model of a player's plane, by the names that the art gives them.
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
    engine::Ref<engine::SceneObject> TL;  // the wing tips
    engine::Ref<engine::SceneObject> TR;

    void OnFilled() override;
    /// The missiles in the hangar serve all planes: they must not go with this one.
    void OnDestroyed() override;

    /// Hangs them below the wings, or hides them where there is no place.
    void SetMissile(const engine::Text& missileCode, const Nodes& missiles);
    void SetPod(const engine::Text& podName, engine::SceneObject* pod);

private:
    bool _sharesMissiles = false;  // in a battle it has its own
};
