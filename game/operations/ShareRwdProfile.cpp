#include "game/operations/ShareRwdProfile.h"

#include "game/config/CfgDataCollection.h"
#include "game/player/TimeManager.h"
#include "game/player/net/Client.h"

using namespace engine;

int ShareRwdProfile::CountOn(const DateTime& now, double serverTime) const {
    return TimeManager::IsSameDay(now.AddSeconds(lastShareTime - serverTime), now) ? count : 0;
}

RewardTaskState ShareRwdProfile::GetState(const DateTime& now, double serverTime) const {
    using enum RewardTaskState;
    const RewardSharePeriod* period = GetActivePeriod(now);
    if (!period || period->id != id || CountOn(now, serverTime) < period->targetCount) return Unfinish;
    return received ? Received : CanReceive;
}

void ShareRwdProfile::Count(const DateTime& now, double serverTime) {
    const RewardSharePeriod* period = GetActivePeriod(now);
    if (!period) return;
    count = period->id == id ? CountOn(now, serverTime) : 0;
    if (count == 0) received = false;
    ++count;
    ++totalCount;
    id = period->id;
    lastShareTime = serverTime;
}

RewardTaskState ShareRwdProfile::GetActivePeriodTaskState() const {
    const TimeManager& clock = *TimeManager::InstAC();
    return GetState(clock.ClientTrustyNowTime(), clock.ServerTimestamp());
}

int ShareRwdProfile::GetTodaySharedCount() const {
    const TimeManager& clock = *TimeManager::InstAC();
    return CountOn(clock.ClientTrustyNowTime(), clock.ServerTimestamp());
}

void ShareRwdProfile::ReceiveActivePeriodReward() {
    if (GetActivePeriodTaskState() != RewardTaskState::CanReceive) return;
    Take();
    Client::Request(Request());
}

const RewardSharePeriod* DailyShareProfile::GetActivePeriod(const DateTime&) const {
    static const RewardSharePeriod always{{}, 1, "R-JB:100"};
    return &always;
}

const RewardSharePeriod* FestivalShareProfile::GetActivePeriod(const DateTime& now) const {
    return CfgDataCollection::GetFestivalShareRwdCfgData().GetActivePeriod(now);
}
