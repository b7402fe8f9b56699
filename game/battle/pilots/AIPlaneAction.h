#pragma once

#include "game/battle/pilots/AIPlaneHierarchyKeeper.h"
#include "game/battle/pilots/INpcAction.h"
#include "game/battle/units/MirrorPlaneAction.h"

/// A plane that the computer flies. Devices that don't run its pilot do what the room tells.
class AIPlaneAction : public MirrorPlaneAction, public INpcAction {
public:
    void InitUnitAction(const RoomTable& parameters, ::UnitManager* unitManager) override;
    void UpdateUnitProperty(::UnitProperty* unitProperty) override;
    void UpdateMissileProperty(::MissileProperty* missileProperty) override;
    void Revive() override;
    float GetSpeed() const override { return PlaneProperty->NowSpeed; }
    int GetGrade() const override { return _grade; }
    void FrameUpdate() override;

    // The pilot shoots, and the others in the room are told.
    void MissileFire();
    void CannonFire();
    void CannonFireStop();

private:
    void TakePilot();

    engine::Ref<AIPlaneHierarchyKeeper> _keeper;
    int _grade = 0;
};
