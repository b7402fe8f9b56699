#pragma once

#include "game/player/TimeManager.h"

/// The player's membership: until when he is a VIP.
class VipProfile {
public:
    /// The time is in seconds on the server's clock.
    void LoadProfile(double vipExpireTime) { _expireTime = vipExpireTime; }
    bool IsVip() const { return _expireTime > TimeManager::InstAC()->ServerTimestamp(); }

private:
    double _expireTime = 0;
};
