#include "game/chests/FreeChestProfile.h"

#include <algorithm>

#include "engine/core/Log.h"
#include "engine/data/Format.h"
#include "engine/data/Numbers.h"
#include "game/common/DataUtil.h"
#include "game/config/CfgDataCollection.h"
#include "game/player/TimeManager.h"
#include "game/player/net/Client.h"

using namespace engine;

namespace {

const TimeManager& Clock() { return *TimeManager::InstAC(); }

FreeChest ReadGift(const Json& gift) {
    FreeChest chest{DataUtil::TryGetInt(gift, "st", 0), DataUtil::TryGetInt(gift, "jf", 0), "", 0};
    const auto reward = DataUtil::ParseStringList(DataUtil::TryGetString(gift, "rwd", ""), ':');
    if (reward.size() < 2) return chest;
    chest.rewardType = reward[0];
    chest.rewardAmount = ReadNumber<int>(reward[1]).value_or(0);
    return chest;
}

}  // namespace

Text FreeChest::ToString() const {
    return Format("[FreeChest: state={0}, rewardType={1}, rewardAmount={2}, score={3}]", state, rewardType,
                  rewardAmount, score);
}

void FreeChestProfile::LoadProfile(const Text& json) {
    const Json record = DataUtil::ParseRecord(json);
    day = DataUtil::TryGetString(record, "day", "");
    lastReceiveTime = DataUtil::TryGetDouble(record, "time", 0);
    chestDic.clear();
    for (const auto& [name, gift] : record["chest"].Members()) {
        if (!gift.Is<Json::Object>()) continue;
        if (const auto id = ReadNumber<int>(name))
            chestDic[*id] = ReadGift(gift);
        else
            Log::Error("宝箱id 解析错误!");
    }
    FindTarget();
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
    chestDic[id].state = 1;
    Client::Request("ReceiveFreeChest", {id});
}

bool FreeChestProfile::IsInFreeChestDay() const {
    const double now = (Clock().ClientTrustyNowTime() - Clock().ClientWeekFirstDay()).TotalSeconds();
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
