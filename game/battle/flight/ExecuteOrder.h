#pragma once

#include <optional>

#include "engine/scene/SceneObject.h"

class PlayerAerobaticControl;
class PlayerAutoPilot;
class PlayerControl5;
class PlayerPlaneAction;
class PlayerPlaneHierarchyKeeper;
class SpeedControl;
class SpeedLineManager;
class ZoomCameraCombine;

/// Starts what flies the player's plane, and runs each frame of it, in a fixed order.
class ExecuteOrder : public engine::Component {
public:
    using Node = engine::Ref<engine::SceneObject>;

    engine::Ref<PlayerPlaneHierarchyKeeper> Keeper;
    /// While this is false, something else than the player moves the plane.
    bool IsPlayerFlying = true;
    std::optional<float> SpeedOnDeck;  // none in the air

    Node cameraOffsetTF;
    Node cameraAero;
    engine::Ref<PlayerPlaneAction> playerPlaneAction;
    engine::Ref<PlayerControl5> playerControl;
    engine::Ref<PlayerAerobaticControl> specialMove;
    engine::Ref<SpeedControl> speedControl;
    engine::Ref<ZoomCameraCombine> zoomCameraCombine;
    engine::Ref<PlayerAutoPilot> playerAutoPilot;
    engine::Ref<SpeedLineManager> speedLineManager;

    // The nodes of the plane's model, one inside the other, from its tilt to its mounting.
    engine::SceneObject* FightRotate() const { return _fightRotate; }
    engine::SceneObject* AeroRotate() const { return _aeroRotate; }
    engine::SceneObject* LayerX() const { return _layerX; }
    engine::SceneObject* ModelMaster() const { return _modelMaster; }
    engine::SceneObject* RealModel() const { return _realModel; }  // for scripts

    void OnFilled() override;

    /// Runs once, when the plane is set up.
    void AwakeExecuteOrder();
    /// Runs whenever the plane begins a life.
    void StartOfExecuteOrder();
    void ResetModelAnchor();

    // On the ground the plane stands on its wheels, and can be neither steered nor hit.
    void Land();
    void TakeOff();

    void Update() override;

private:
    Node _fightRotate;
    Node _aeroRotate;
    Node _layerX;
    Node _modelMaster;
    Node _realModel;
};
