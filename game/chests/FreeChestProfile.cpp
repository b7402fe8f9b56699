/*
 * Keeps one day's free gifts and works out which of them can be taken now. Fields ends by choosing
 * the target, the lowest-numbered gift still in state 0, and the state queries measure the wait
 * for it from the last receipt on the server's clock. Taking a gift marks it locally and sends a
 * request, but the target moves on to the next gift only when Fields runs again.
 */
#include "game/chests/FreeChestProfile.h"

#include <algorithm>

#include "engine/core/Log.h"
#include "engine/data/Format.h"
#include "engine/data/Numbers.h"
#include "game/chests/FreeChestCfgData.h"
#include "game/common/DataUtil.h"
#include "game/config/CfgDataCollection.h"
#include "game/player/TimeManager.h"
#include "game/player/net/Client.h"

using namespace engine;

namespace {

const TimeManager& Clock() { return *TimeManager::InstAC(); }

}  // namespace

void FreeChest::Fields(RecordFields& record) {
    record("st", state)("jf", score)("rwd", reward);
    const auto parts = DataUtil::ParseStringList(reward, ':');
    // "gold:100" gives the type "gold" and the amount 100; with fewer than two parts, both keep
    // their earlier values.
    if (parts.size() < 2) return;
    rewardType = parts[0];
    rewardAmount = ReadNumber<int>(parts[1]).value_or(0);
}

Text FreeChest::ToString() const {
    return Format("[FreeChest: state={0}, rewardType={1}, rewardAmount={2}, score={3}]", state, rewardType,
                  rewardAmount, score);
}

void FreeChestProfile::Fields(RecordFields& record) {
    record("day", day)("chest", chestDic).Moment("time", lastReceiveTime);
    FindTarget();
}

// The reset also sets the target to -1, so gifts added afterwards stay Idle until Fields runs.
void FreeChestProfile::BeginDay(const Text& today) {
    *this = {};
    day = today;
}

void FreeChestProfile::CountReceived(int id, double now) {
    chestDic[id].state = 1;
    lastReceiveTime = now;
}

void FreeChestProfile::FindTarget() {
    const auto next = std::ranges::find_if(chestDic, [](const auto& gift) { return gift.second.state == 0; });
    curTargetChestId = next != chestDic.end() ? next->first : -1;
}

FreeChestState FreeChestProfile::GetFreeChestState(int id, double& secondsLeft) const {
    secondsLeft = 0;
    const FreeChest* gift = GetFreeChest(id);
    if (gift && gift->state != 0) return FreeChestState::Received;
    if (!gift || id != curTargetChestId) return FreeChestState::Idle;
    const int interval = CfgDataCollection::GetFreeChestCfgData().Interval();
    // With an interval of 600 and a receipt at 1000, 400 seconds are left at 1200. At 1600 the
    // result is 0, which still counts as waiting; the gift is ready just after that.
    secondsLeft = interval - (Clock().ServerTimestamp() - lastReceiveTime);
    return secondsLeft < 0 ? FreeChestState::WaitReceive : FreeChestState::Lumet;
}

FreeChestState FreeChestProfile::GetFreeChestStateBrief(int id) const {
    double secondsLeft = 0;
    return GetFreeChestState(id, secondsLeft);
}

const FreeChest* FreeChestProfile::GetFreeChest(int id) const {
    const auto found = chestDic.find(id);
    return found != chestDic.end() ? &found->second : nullptr;
}

/// The gift after this one is known when the server has answered.
void FreeChestProfile::ReceiveFreeChest(int id) {
    if (GetFreeChestStateBrief(id) != FreeChestState::WaitReceive) return Log::Error("不可领取!");
    // Marked before the request goes out, so a second call finds the gift Received and sends
    // nothing.
    chestDic[id].state = 1;
    Client::Request("ReceiveFreeChest", {id});
}

bool FreeChestProfile::IsInFreeChestDay() const {
    const double now = (Clock().ClientTrustyNowTime() - Clock().ClientWeekFirstDay()).TotalSeconds();
    // Both bounds are exclusive: a moment exactly at an opening or closing offset is outside the
    // period.
    return std::ranges::any_of(
        CfgDataCollection::GetFreeChestCfgData().GetAllPeriod(),
        [now](const TimePeriod& period) { return period.openOffset < now && now < period.closeOffset; });
}

bool FreeChestProfile::AnyChestCanReceive() const {
    return GetFreeChestStateBrief(curTargetChestId) == FreeChestState::WaitReceive;
}

bool FreeChestProfile::IsStale() const { return !day.IsEmpty() && day != Clock().ClientToday(); }

void FreeChestProfile::RequestRefreshFreeChest() {
    day = Clock().ClientToday();  // so that the server is asked only once
    Client::Request("RequestRefreshFreeChest");
}
