#pragma once

#include "game/battle/net/CloudContainer.h"

/// In a battle on this device nobody else hears what units do: only hits have an effect, and they hurt at
/// once.
class CloudMsgBridge_Offline : public ICloudMsgBridge {
public:
    void MissileFire(const RoomTable& shot) override {}
    void CannonFire(const RoomTable& shot) override {}
    void ApplyDamage(const RoomTable& hit) override;
    void SpeedUp(bool isSpeedUp) override {}
    void Aerobatics(uint8_t aerobaticId) override {}
    void SetMissileTargetNull(const RoomTable& missile) override {}
};
