#pragma once

#include "engine/core/FindOr.h"
#include "engine/data/DateTime.h"
#include "game/common/RecordFields.h"

struct FestivalExchangeVoucher;

/// How many of each present the player has got in a festival's exchange.
class FestivalExchangeProfile {
public:
    /// {"id": 1, "et": {"3": 2}}
    void Fields(RecordFields& record) { record("id", id)("et", exchangeTimesDic); }

    /// Begins anew when the exchange of another festival is open than the record's.
    void Renew(const engine::DateTime& now);
    int GetExchangeTimes(int voucherId) const { return engine::FindOr(exchangeTimesDic, voucherId, 0); }
    /// Whether he can get one more, if he has the goods.
    bool IsLeft(const FestivalExchangeVoucher& voucher) const;
    void Count(int voucherId) { ++exchangeTimesDic[voucherId]; }

    // On the player's device.

    /// Whether he can get one more now.
    bool CanExchange(const FestivalExchangeVoucher& voucher);
    /// Asks the server for a present, which takes the goods. False when it can't be had any more.
    bool FestivalExchange(int voucherId);

private:
    int id = 0;  // of the festival
    std::map<int, int> exchangeTimesDic;
};
