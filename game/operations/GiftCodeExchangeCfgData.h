#pragma once

#include "game/operations/PeriodCfgData.h"

/// A time in which gift codes can be typed. Which there are, only the server knows.
struct GiftCodeExchangePeriod : BasicActivityCfgPeriod {
    engine::Text reward = "";  // what its codes bring

    void Read(const ConfigRow& row) {
        BasicActivityCfgPeriod::Read(row);
        reward = row.Read<engine::Text>("rwd", "");
    }
};

class GiftCodeExchangeCfgData : public PeriodCfgData<GiftCodeExchangePeriod> {
protected:
    const char* GetConfigFileName() const override { return "giftCodeExchange"; }
};
