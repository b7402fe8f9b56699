#pragma once

#include "game/battle/net/RoomTable.h"

/// Leads from what the room knows of a unit to the unit in the scene.
class UnitBridge : public engine::Shared {
public:
    /// The room knows more of it.
    virtual void UpdateUnitData() {}

    // Shots of another device.
    virtual void MissileFire(const RoomTable& shot) {}
    virtual void CannonFire(const RoomTable& shot) {}
};
