/*
 * Works out which first-days reward a new player gets next and when the weekly rewards take over.
 * Both depend on the time of registration, which Register has to set, and on what the base class
 * notes as taken.
 */
#include "game/operations/RegisterRewardProfile.h"

#include "game/config/CfgDataCollection.h"
#include "game/operations/RegisterRewardCfgData.h"
#include "game/player/TimeManager.h"

using namespace engine;

int RegisterRewardProfile::NextDay(const DateTime& now, double serverTime) const {
    const RegisterRewardCfgData& rewards = CfgDataCollection::GetRegisterRewardCfgData();
    if (receivedDay >= rewards.RewardDays()) return -1;
    // Moves the registration to the player's clock. Registered on 1 May with 7 days allowed, he
    // can take rewards through 8 May; from 9 May on the answer is -2.
    const DateTime end = now.AddSeconds(registerTime - serverTime).AddDays(rewards.MaxAppearDays());
    return now.Date() > end.Date() ? -2 : receivedDay + 1;
}

std::vector<Text> RegisterRewardProfile::Rewards() const {
    const RegisterRewardCfgData& table = CfgDataCollection::GetRegisterRewardCfgData();
    std::vector<Text> rewards;
    // A day without an entry adds an empty text, so that day n stays at index n - 1.
    for (int day = 1; day <= table.RewardDays(); ++day) rewards.push_back(table.GetRewardStr(day));
    return rewards;
}

/// They begin in the week that holds the day a week after the last of these rewards.
bool RegisterRewardProfile::IsOpenDailyLoginReward(const DateTime& now, double serverTime) const {
    const RegisterRewardCfgData& rewards = CfgDataCollection::GetRegisterRewardCfgData();
    // If he has had all of them, the last reward's time counts, otherwise the last day on which he
    // could have taken one.
    const DateTime last = receivedDay >= rewards.RewardDays()
                              ? now.AddSeconds(lastReceiveTime - serverTime)
                              : now.AddSeconds(registerTime - serverTime).AddDays(rewards.MaxAppearDays());
    // Comparing the first days of the weeks opens them at the start of a week, not in its middle,
    // and keeps them open afterwards.
    return TimeManager::GetWeekFirstDay(now) >= TimeManager::GetWeekFirstDay(last.AddDays(7));
}

bool RegisterRewardProfile::IsOpenDailyLoginReward() const {
    const TimeManager& clock = *TimeManager::InstAC();
    return IsOpenDailyLoginReward(clock.ClientTrustyNowTime(), clock.ServerTimestamp());
}
