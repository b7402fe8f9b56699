#pragma once

#include "game/battle/units/PlaneHierarchyKeeper.h"

class AIControl;

/// The parts of a plane that the player of this device doesn't fly.
class AIPlaneHierarchyKeeper : public PlaneHierarchyKeeper {
public:
    engine::Ref<AIControl> Control;

    void ValidateNodes() override;
    /// Gives the plane its equipment for the battle.
    void SetUp(const engine::Text& planeCode, const engine::Text& planeName, const engine::Text& templateName,
               SpecificType specificType, const engine::Text& cannon, const engine::Text& missile);
    void Update() override;

    engine::Vector3 GetMissileScale(const engine::Text& missileName) const override {
        return engine::Vector3::One;
    }
    void Die() override;

private:
    void SetUpFlySound();

    float _originalVolume = -1;
};
