#pragma once

#include "game/operations/CommonRewardTaskProfile.h"

/// What the player has done in the activities of the operations page.
class OAProfile {
public:
    static constexpr const char* ProfileKey = "OAProfile";

    void Fields(RecordFields& record);

    DailyFestivalFightRwdProfile DailyFight;
    SumFestivalFightRwdProfile SumFight;
    BigFightRwdProfile BigFight;
    DailyConsumeRwdProfile DailyConsume;
    SumConsumeRwdProfile SumConsume;
    DailyRechargeRwdProfile DailyRecharge;
    SumRechargeRwdProfile SumRecharge;

    /// Those with tasks.
    std::vector<CommonRewardTaskProfile*> RewardTasks();
};
