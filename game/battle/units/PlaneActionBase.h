#pragma once

#include "game/battle/units/UnitManager.h"

/// What a plane does, whoever flies it.
class PlaneActionBase : public UnitActionBase {
public:
    engine::Ref<::PlaneProperty> PlaneProperty;  // the same as UnitProperty
    engine::Text PlaneCode;
    // What it was given for the battle: "M2", "C3".
    engine::Text Missile;
    engine::Text Cannon;

    void InitUnitAction(const RoomTable& parameters, ::UnitManager* unitManager) override;
    /// That of a plane.
    void UpdateUnitProperty(::UnitProperty* unitProperty) override;
    virtual void UpdateMissileProperty(::MissileProperty* missileProperty) {
        MissileProperty = missileProperty;
    }
    virtual void UpdateCannonProperty(::CannonProperty* cannonProperty) { CannonProperty = cannonProperty; }

protected:
    // To the other devices. The burst can go on for so long, and has taken so many bullets.
    void TellCannonFire(bool isPressed, float leftTime, int consumeCount);
    void TellMissileFire(const ::UnitManager* missileTarget, bool isLeft);
};
