#pragma once

#include "game/battle/pilots/AIPlaneHierarchyKeeper.h"
#include "game/battle/pilots/INpcAction.h"
#include "game/battle/units/MirrorPlaneAction.h"

/// A plane with a computer's pilot. On other devices it does what the room tells.
class AIPlaneAction : public MirrorPlaneAction, public INpcAction {
public:
    void InitUnitAction(const RoomTable& parameters, ::UnitManager* unitManager) override;
    void UpdateUnitProperty(::UnitProperty* unitProperty) override;
    void UpdateMissileProperty(::MissileProperty* missileProperty) override;
    void Revive() override;
    float GetSpeed() const override { return PlaneProperty->NowSpeed; }
    int GetGrade() const override { return _grade; }
    void FrameUpdate() override;

    // The pilot shoots. The others in the room hear of it.
    void MissileFire();
    void CannonFire();
    void CannonFireStop();

private:
    void TakePilot();

    engine::Ref<AIPlaneHierarchyKeeper> _keeper;
    int _grade = 0;
};
