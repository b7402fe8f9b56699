#pragma once

#include "game/common/ActivityRes.h"
#include "game/operations/PeriodCfgData.h"

/// A present that players can get for what they have collected.
struct FestivalExchangeVoucher {
    int voucherId = 0;
    int maxExchangeTimes = 0;
    std::vector<ActivityRes> fromRes;  // the price, in goods such as "_R-Firework"
    engine::Text toRes = "";           // the present: "R-JB:500,LT-ID-C01:3"
};

/// A festival's exchange. It stays open some days longer than the festival.
struct FestivalExchangePeriod : BasicActivityCfgPeriod {
    std::vector<FestivalExchangeVoucher> voucherList;

    void Read(const ConfigRow& row);
    /// None when there is no such present.
    const FestivalExchangeVoucher* GetFestivalExchangeVoucher(int voucherId) const;
};

class FestivalExchangeCfgData : public PeriodCfgData<FestivalExchangePeriod> {
protected:
    const char* GetConfigFileName() const override { return "festivalExchange"; }
};
