#pragma once

#include "engine/data/DateTime.h"

/// The player's membership: until when he is a VIP.
class VipProfile {
public:
    /// The time is in seconds on the server's clock.
    void LoadProfile(double vipExpireTime) { _expireTime = vipExpireTime; }

    bool IsVip() const { return IsVip(_expireTime); }
    /// Whether a membership, which may be another player's, still lasts.
    static bool IsVip(double expireTime);

    /// In seconds; below 0 when it has ended.
    double GetLeftTime() const;
    engine::Text GetLeftTimeStr() const;
    /// The end on the player's own clock.
    engine::DateTime GetEndTime() const;

    /// Asks the server for a membership that the player has paid for. False for an id that the table lacks.
    bool PurchaseVip(int vipId) const;

private:
    double _expireTime = 0;
};
