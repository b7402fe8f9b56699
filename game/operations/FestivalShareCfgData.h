#pragma once

#include "game/operations/PeriodCfgData.h"

/// A time in which sharing pictures of planes brings a reward each day.
struct RewardSharePeriod : BasicActivityCfgPeriod {
    int targetCount = 0;  // how many shares a day it takes
    engine::Text reward;

    void Read(const ConfigRow& row) {
        BasicActivityCfgPeriod::Read(row);
        targetCount = row.Read<int>("amt");
        reward = row.Read<engine::Text>("rwd");
    }
};

class FestivalShareCfgData : public PeriodCfgData<RewardSharePeriod> {
protected:
    const char* GetConfigFileName() const override { return "festivalShareRwd"; }
};
