#pragma once

#include "game/battle/units/UnitActionBase.h"

/// What a plane does in battle, whoever flies it.
class PlaneActionBase : public UnitActionBase {
public:
    engine::Ref<::PlaneProperty> PlaneProperty;  // the same object as UnitProperty
    engine::Text PlaneCode;
    // The codes of its weapons, such as "M2" and "C3".
    engine::Text Missile;
    engine::Text Cannon;

    void InitUnitAction(const RoomTable& parameters, ::UnitManager* unitManager) override;
    /// Sets the values of this unit, which must be a PlaneProperty.
    void UpdateUnitProperty(::UnitProperty* unitProperty) override;
    virtual void UpdateMissileProperty(::MissileProperty* missileProperty) {
        MissileProperty = missileProperty;
    }
    virtual void UpdateCannonProperty(::CannonProperty* cannonProperty) { CannonProperty = cannonProperty; }

protected:
    // Tells the other devices that a burst begins or ends: how long it can go on, and how many bullets it has
    // taken.
    void TellCannonFire(bool isPressed, float leftTime, int consumeCount);
    void TellMissileFire(const ::UnitManager* missileTarget, bool isLeft);
};
