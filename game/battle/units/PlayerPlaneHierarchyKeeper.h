#pragma once

#include "engine/render/Camera.h"
#include "game/battle/units/PlaneHierarchyKeeper.h"

class ExecuteOrder;
class PlayerAerobaticControl;
class PlayerAutoPilot;
class PlayerControl5;
class PlayerPlaneAction;
class PlayerPlaneTemplateHierarchyKeeper;
class SpeedControl;
class SpeedLineManager;
class TargetLockerManager;
class ZoomCameraCombine;

/// The parts of the plane that the player of this device flies. Its nodes turn one inside the other: Fighter,
/// FighterRotate, AeroRotate, LayerX, and in it the model.
class PlayerPlaneHierarchyKeeper : public PlaneHierarchyKeeper {
public:
    engine::Ref<engine::SceneObject> EccentricWheel;  // the node that has the model
    engine::Ref<engine::SceneObject> Master;          // the node that the model turns with
    engine::Ref<engine::SceneObject> CannonGun;
    engine::Ref<engine::SceneObject> CannonGun2;  // only some planes have two
    engine::Ref<engine::SceneObject> Wheel;
    engine::Ref<engine::Camera> MainCamera;
    engine::Ref<engine::SceneObject> Pod;
    engine::Ref<engine::SceneObject> Fighter;
    engine::Ref<engine::SceneObject> FighterRotate;
    engine::Ref<engine::SceneObject> AeroRotate;
    engine::Ref<engine::SceneObject> LayerX;
    engine::Ref<engine::SceneObject> CameraOffset;
    engine::Ref<engine::SceneObject> CameraAero;
    engine::Ref<engine::SceneObject> PlayerTemp;
    engine::Ref<engine::SceneObject> CameraOffsetTemp;
    engine::Ref<::TargetLockerManager> TargetLockerManager;
    engine::Ref<PlayerControl5> PlayerControl;
    engine::Ref<::ExecuteOrder> ExecuteOrder;
    engine::Ref<::SpeedControl> SpeedControl;
    engine::Ref<::PlayerAutoPilot> PlayerAutoPilot;
    engine::Ref<::ZoomCameraCombine> ZoomCameraCombine;
    engine::Ref<::PlayerAerobaticControl> PlayerAerobaticControl;
    engine::Ref<::SpeedLineManager> SpeedLineManager;
    engine::Ref<engine::SceneObject> GunFire;  // the flash before each gun
    engine::Ref<engine::SceneObject> GunFire2;

    ::PlayerPlaneAction* PlayerPlaneAction() const;

    void ValidateNodes() override;
    /// Gives the plane its equipment for the battle.
    void SetUp(const engine::Text& planeCode, const engine::Text& planeName, const engine::Text& templateName,
               const engine::Text& cannonName, const engine::Text& missileName,
               const PlayerPlaneTemplateHierarchyKeeper* model);
    void AssemblyGunFire(const engine::Text& cannonName);
    void ShowWheel(bool isShown);
    /// A plane that stands touches the ground without breaking.
    void StandOnWheels(bool isStanding);
    /// How high the plane stands on its wheels.
    float WheelHeight() const;
    void ResetFighter();

    /// A scale that gives missiles the same size on planes of any size.
    engine::Vector3 GetMissileScale(const engine::Text& missileName) const override;
    void Born(bool revive) override;
    void Die() override;

private:
    void AssemblyPod();
    void LeaveView();
};
