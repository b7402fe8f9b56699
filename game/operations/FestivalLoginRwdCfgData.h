#pragma once

#include "game/operations/PeriodCfgData.h"

/// A festival with rewards for logging in: one a day, in their order.
struct FestivalLoginCfgItem : BasicActivityCfgPeriod {
    std::vector<engine::Text> rewardList;

    void Read(const ConfigRow& row) {
        BasicActivityCfgPeriod::Read(row);
        rewardList = row.ReadList<engine::Text>("rwd");
    }
};

class FestivalLoginRwdCfgData : public PeriodCfgData<FestivalLoginCfgItem> {
protected:
    const char* GetConfigFileName() const override { return "festivalLoginRwd"; }
};
