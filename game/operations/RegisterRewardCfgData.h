#pragma once

#include <map>

#include "engine/core/Text.h"
#include "game/config/ICfgData.h"

/// The rewards for the first days of new players.
class RegisterRewardCfgData : public ICfgData {
public:
    int RewardDays() const { return rewardDays; }
    /// Until so many days after the first one they can be had.
    int MaxAppearDays() const { return maxAppearDays; }
    /// The first day is 1. Empty when there is no such day.
    engine::Text GetRewardStr(int dayIdx) const;

    void LoadConfig() override;

private:
    int rewardDays = 0;
    int maxAppearDays = 0;
    std::map<int, engine::Text> rewardDic;
};
