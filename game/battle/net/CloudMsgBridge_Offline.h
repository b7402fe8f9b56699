#pragma once

#include "game/battle/net/CloudContainer.h"

/// Nobody else has to know: only hits matter, and they hurt at once.
class CloudMsgBridge_Offline : public ICloudMsgBridge {
public:
    void MissileFire(const RoomTable& shot) override {}
    void CannonFire(const RoomTable& shot) override {}
    void ApplyDamage(const RoomTable& hit) override;
    void SpeedUp(bool isSpeedUp) override {}
    void Aerobatics(uint8_t aerobaticId) override {}
    void SetMissileTargetNull(const RoomTable& missile) override {}
};
