#include "game/operations/CommonRewardTaskProfile.h"

#include <algorithm>

#include "engine/core/FindOr.h"
#include "game/analytics/GameAnalysis.h"
#include "game/config/CfgDataCollection.h"
#include "game/player/TimeManager.h"
#include "game/player/net/Client.h"

using namespace engine;

void CommonRewardTaskProfile::Renew(const DateTime& now, double serverTime) {
    // What comes late can't bring back a time that is over.
    if (serverTime < lastUpdateTime) return;
    const RewardTaskPeriod* open = Table().GetActivePeriod(now);
    const int openId = open ? open->id : 0;
    const bool isOfToday = TimeManager::IsSameDay(now.AddSeconds(lastUpdateTime - serverTime), now);
    if (id == openId && (!open || isOfToday || !NeedResetEveryDay())) return;
    lastUpdateTime = serverTime;
    id = openId;
    receiveMask = 0;
    amountDic.clear();
}

RewardTaskState CommonRewardTaskProfile::GetTaskState(int index) const {
    const RewardTaskPeriod* period = Period();
    if (!period || index < 0 || index >= std::ssize(period->taskList)) return RewardTaskState::Unfinish;
    const RewardTaskCfgItem& task = period->taskList[index];
    if (GetActivePeriodTaskCompletedAmount(task.targetType) < task.targetAmount)
        return RewardTaskState::Unfinish;
    return receiveMask & 1 << index ? RewardTaskState::Received : RewardTaskState::CanReceive;
}

void CommonRewardTaskProfile::Count(const Text& targetType, int amount) {
    const RewardTaskPeriod* period = amount > 0 ? Period() : nullptr;
    if (period && std::ranges::count(period->taskList, targetType, &RewardTaskCfgItem::targetType) > 0)
        amountDic[targetType] += amount;
}

int CommonRewardTaskProfile::GetActivePeriodTaskCompletedAmount(const Text& targetType) const {
    return FindOr(amountDic, targetType, 0);
}

RewardTaskState CommonRewardTaskProfile::GetActivePeriodTaskState(int index) {
    const TimeManager& clock = *TimeManager::InstAC();
    Renew(clock.ClientTrustyNowTime(), clock.ServerTimestamp());
    return GetTaskState(index);
}

void CommonRewardTaskProfile::ReceiveActivePeriodReward(int index) {
    if (GetActivePeriodTaskState(index) != RewardTaskState::CanReceive) return;
    Take(index);
    Client::Request(Request(), {id, index});
    const RewardTaskCfgItem& task = Period()->taskList[static_cast<size_t>(index)];
    GA::GameAnalysis::GA_ReceiveOATaskReward(Period()->tag, task.targetType, task.targetAmount);
}

using Table = CommonActivityRwdCfgData;
const Table& DailyFestivalFightRwdProfile::Table() const {
    return CfgDataCollection::GetDailyFestivalFightRwdCfgData();
}
const Table& SumFestivalFightRwdProfile::Table() const {
    return CfgDataCollection::GetSumFestivalFightRwdCfgData();
}
const Table& BigFightRwdProfile::Table() const { return CfgDataCollection::GetBigFightRwdCfgData(); }
const Table& DailyRechargeRwdProfile::Table() const {
    return CfgDataCollection::GetDailyRechargeRwdCfgData();
}
const Table& SumRechargeRwdProfile::Table() const { return CfgDataCollection::GetSumRechargeRwdCfgData(); }
const Table& DailyConsumeRwdProfile::Table() const { return CfgDataCollection::GetDailyConsumeRwdCfgData(); }
const Table& SumConsumeRwdProfile::Table() const { return CfgDataCollection::GetSumConsumeRwdCfgData(); }
