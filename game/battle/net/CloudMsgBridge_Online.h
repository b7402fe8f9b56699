#pragma once

#include "game/battle/net/CloudContainer.h"

/// Tells the room's server and the other players what units do.
class CloudMsgBridge_Online : public ICloudMsgBridge {
public:
    void MissileFire(const RoomTable& shot) override;
    void CannonFire(const RoomTable& shot) override;
    void ApplyDamage(const RoomTable& hit) override;
    void SpeedUp(bool isSpeedUp) override;
    void Aerobatics(uint8_t aerobaticId) override;
    void SetMissileTargetNull(const RoomTable& missile) override;
};
