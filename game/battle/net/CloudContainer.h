#pragma once

#include "engine/maths/Vector3.h"
#include "game/battle/net/RoomTable.h"
#include "game/battle/units/UnitPos.h"

/// Makes known what a unit does in battle: to the device's own units, or to the room's server and the others.
class ICloudMsgBridge : public engine::Shared {
public:
    // What is told is copied: the one who tells it may be gone when this returns.
    virtual void MissileFire(const RoomTable& shot) = 0;
    virtual void CannonFire(const RoomTable& shot) = 0;
    virtual void ApplyDamage(const RoomTable& hit) = 0;
    virtual void SpeedUp(bool isSpeedUp) = 0;
    /// An AerobaticType.
    virtual void Aerobatics(uint8_t aerobaticId) = 0;
    virtual void SetMissileTargetNull(const RoomTable& missile) = 0;
};

/// Creates the units of a battle that is fought on this device, and knows whom to tell what they do.
class CloudContainer : public engine::Shared {
public:
    CloudContainer();

    /// The player's own. Angles are in degrees.
    void CreatePlayerPlane(const engine::Text& planeCode, const engine::Text& cannonCode,
                           const engine::Text& missileCode, const engine::Vector3& position,
                           const engine::Vector3& rotation, int lifeCount);
    /// Any that the computer drives.
    void CreateUnit(const UnitPos& unit);

    /// As the room is now.
    ICloudMsgBridge& MsgBridge() const;

private:
    engine::Ref<ICloudMsgBridge> _onlineMsgBridge;
    engine::Ref<ICloudMsgBridge> _offlineMsgBridge;
};

/// `Game::CloudContainer().CreateUnit(unit)`
class Game {
public:
    static ::CloudContainer& CloudContainer();
};
