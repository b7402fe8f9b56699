#pragma once

#include <vector>

#include "engine/core/Text.h"
#include "game/config/ICfgData.h"

/// The rewards for logging in every day. There are several lists, each for a week; the server chooses one.
class SignInCfgData : public ICfgData {
public:
    /// The reward of each day of the week. Too high a number stands for the last list.
    std::vector<engine::Text> GetWeeklyRewardScheme(int schemeIdx) const;
    /// The first day is 0. Empty when there is no such day.
    engine::Text GetDailyReward(int schemeIdx, int rewardIdx) const;
    int CountOfSchemes() const { return static_cast<int>(rewardList.size()); }

    void LoadConfig() override;

private:
    std::vector<std::vector<engine::Text>> rewardList;
};
