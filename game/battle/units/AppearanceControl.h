#pragma once

#include "game/battle/flight/effects/TrailRender.h"
#include "game/battle/units/PlaneHierarchyKeeper.h"
#include "game/planes/AppearanceData.h"

/// Adds to the models of planes what their templates lack: flames, trails, streams of air, size and collider.
class AppearanceControl {
public:
    /// Puts a flame in the colours of the plane's nature on the mount of this name. None when the model lacks
    /// the mount.
    static engine::SceneObject* EquipEngine(const engine::Text& planeCode, engine::SceneObject* model,
                                            std::string_view mountName);
    static void EquipEngineInBattlefield(const engine::Text& planeCode, engine::SceneObject* model);
    static void EquipEngineInMenu(const engine::Text& planeCode, engine::SceneObject* model);
    static void SetParticleAnimatorColorAnimation(engine::SceneObject* effect, const engine::Text& nature);

    static void EquipTrail(PlaneHierarchyKeeper* keeper);
    static void EquipTrail(TrailType side, PlaneHierarchyKeeper* keeper);
    static void EquipAirFlow(engine::SceneObject* parent);
    static engine::SceneObject* EquipClimboutAirflow(engine::SceneObject* parent);

    static void SetPlayerPlaneSize(engine::SceneObject* model, const engine::Text& planeCode);
    static void SetPlayerPlaneColliderSize(engine::SceneObject* model);
    static void SetRobotPlaneModelParam(engine::SceneObject* root, const engine::Text& planeCode);
    static void SetAiPlaneModelParam(engine::SceneObject* root, const engine::Text& planeCode);
};
