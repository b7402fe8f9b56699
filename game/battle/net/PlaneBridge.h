#pragma once

#include "game/battle/net/UnitBridge.h"
#include "game/battle/units/MirrorPlaneAction.h"

/// Connects the room with a plane.
class PlaneBridge : public UnitBridge {
public:
    using UnitBridge::UnitBridge;

    void MissileFire(const RoomTable& shot) override {
        if (auto* plane = Mirror()) plane->MissileFireRemote(shot);
    }
    void CannonFire(const RoomTable& shot) override {
        if (auto* plane = Mirror()) plane->CannonFireRemote(shot);
    }

    // What other devices have to know of the plane.
    virtual bool IsActive() const { return true; }
    virtual bool IsAerobatic() const { return false; }
    virtual bool IsSpeedUp() const { return false; }

private:
    /// None for the plane of this device's player.
    MirrorPlaneAction* Mirror() const { return dynamic_cast<MirrorPlaneAction*>(Action.Get()); }
};
