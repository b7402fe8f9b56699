/*
 * Carries a player's level fund through its states: Open while he may still buy, Paid once his
 * purchases reach the target, Closed when each reward is taken. Begin sets the deadline and copies
 * the price into the record, Recharge adds up purchases, and Take marks rewards as bits in rcv.
 * The methods for the device turn the server's seconds into its own time and only ask for rewards.
 */
#include "game/operations/FundationProfile.h"

#include <cmath>
#include <limits>

#include "game/config/CfgDataCollection.h"
#include "game/league/MedalRecordMgr.h"
#include "game/operations/FundationCfgData.h"
#include "game/player/TimeManager.h"
#include "game/player/UserProfile.h"
#include "game/player/net/Client.h"

using namespace engine;

RewardTaskState FundationProfile::GetTaskState(int taskId, int level, int mostMedals) const {
    const RewardTaskCfgItem* task = CfgDataCollection::GetFundationCfgData().GetTask(taskId);
    if (!task) return RewardTaskState::Unfinish;
    // The shift binds tighter than the &. An rcv of 5 is binary 101: tasks 0 and 2 are taken.
    if (rcv & 1 << taskId) return RewardTaskState::Received;
    // Each type other than "l" is measured in medals.
    const int reached = task->targetType == "l" ? level : mostMedals;
    return reached < task->targetAmount ? RewardTaskState::Unfinish : RewardTaskState::CanReceive;
}

void FundationProfile::Begin(double serverTime) {
    const FundationCfgData& fund = CfgDataCollection::GetFundationCfgData();
    expireTime = static_cast<int>(serverTime) + fund.GetSustain();
    // The price is kept in the record, so a later change of the config doesn't move the target of
    // a fund that has begun.
    targetAmt = fund.Price();
}

void FundationProfile::Recharge(float price) {
    if (state != Open) return;
    amount = std::round((amount + price) * 100) / 100;  // ten times 0.99 are 9.9
    if (amount < targetAmt) return;
    state = Paid;
    // The largest int keeps IsOpen true until Take closes the fund.
    expireTime = std::numeric_limits<int>::max();
}

void FundationProfile::Take(int taskId) {
    rcv |= 1 << taskId;
    const size_t tasks = CfgDataCollection::GetFundationCfgData().GetTaskList().size();
    // With 3 tasks the full mask is 8 - 1 = 7, so a record of 5 closes when task 1 adds its 2.
    if (rcv == (1 << tasks) - 1) state = Closed;
}

void FundationProfile::Correct(const ClockChange& clock) {
    constexpr int Day = 86400;  // the offer goes on until the end of its last one
    // A paid fund is left out, since its end is no real time and has to stay as it is.
    if (state == Open)
        clock.CorrectEnd(expireTime, CfgDataCollection::GetFundationCfgData().GetSustain() + Day);
}

bool FundationProfile::IsOpen() const { return IsOpen(TimeManager::InstAC()->ServerTimestamp()); }

DateTime FundationProfile::GetEndTime() const {
    const TimeManager& clock = *TimeManager::InstAC();
    // The seconds left are counted on the server's clock and added to the device's time, so a
    // difference between the two doesn't shift the end.
    return clock.ClientTrustyNowTime().AddSeconds(expireTime - clock.ServerTimestamp());
}

DateTime FundationProfile::GetStartTime() const {
    return GetEndTime().AddSeconds(-CfgDataCollection::GetFundationCfgData().GetSustain());
}

RewardTaskState FundationProfile::GetTaskState(int taskId) const {
    return GetTaskState(taskId, UserProfile::Inst()->Level(), MedalRecordMgr::Inst()->GetMaxMedalInHistory());
}

void FundationProfile::ReceiveReward(int taskId) const {
    if (GetTaskState(taskId) == RewardTaskState::CanReceive) Client::Request("ReceiveFundationRwd", {taskId});
}
