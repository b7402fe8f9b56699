#pragma once

#include "engine/maths/Vector3.h"
#include "game/battle/net/RoomTable.h"
#include "game/battle/units/UnitPos.h"

/// Tells what a unit does in battle, either to this device's own units or to the room's server and the other
/// players.
class ICloudMsgBridge : public engine::Shared {
public:
    // The values are copied, since the unit that tells them may be gone when the call returns.
    virtual void MissileFire(const RoomTable& shot) = 0;
    virtual void CannonFire(const RoomTable& shot) = 0;
    virtual void ApplyDamage(const RoomTable& hit) = 0;
    virtual void SpeedUp(bool isSpeedUp) = 0;
    /// The id is an AerobaticType.
    virtual void Aerobatics(uint8_t aerobaticId) = 0;
    virtual void SetMissileTargetNull(const RoomTable& missile) = 0;
};

/// Creates the units of a battle that is fought on this device, and has the bridge that tells what they do.
class CloudContainer : public engine::Shared {
public:
    CloudContainer();

    /// Creates the player's own plane. Angles are in degrees.
    void CreatePlayerPlane(const engine::Text& planeCode, const engine::Text& cannonCode,
                           const engine::Text& missileCode, const engine::Vector3& position,
                           const engine::Vector3& rotation, int lifeCount);
    /// Creates a unit that the computer controls.
    void CreateUnit(const UnitPos& unit);

    /// The bridge for the kind of room that the player is in.
    ICloudMsgBridge& MsgBridge() const;

private:
    engine::Ref<ICloudMsgBridge> _onlineMsgBridge;
    engine::Ref<ICloudMsgBridge> _offlineMsgBridge;
};

/// Gives access to the present battle's CloudContainer: `Game::CloudContainer().CreateUnit(unit)`
class Game {
public:
    static ::CloudContainer& CloudContainer();
};
