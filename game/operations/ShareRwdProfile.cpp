/*
 * Counts a player's shares by day and by period, and gives out the reward of a day once. Count
 * starts a new day or period by clearing the old count and the received flag; Take then sets that
 * flag when the reward is due. Both ways of receiving go through Take before they send a request,
 * and the derived classes supply the period and the request's name.
 */
#include "game/operations/ShareRwdProfile.h"

#include "game/config/CfgDataCollection.h"
#include "game/player/TimeManager.h"
#include "game/player/net/Client.h"

using namespace engine;

// The last share is placed on the player's clock by its distance from serverTime. At 00:30, a
// share 3600 seconds ago falls on 23:30 of the day before, so the count is 0.
int ShareRwdProfile::CountOn(const DateTime& now, double serverTime) const {
    return TimeManager::IsSameDay(now.AddSeconds(lastShareTime - serverTime), now) ? count : 0;
}

void ShareRwdProfile::Count(const DateTime& now, double serverTime) {
    const RewardSharePeriod* period = GetActivePeriod(now);
    if (!period) return;
    // Needs the old id and lastShareTime, so it comes before both are overwritten. Another period
    // starts from 0 even on the same day.
    count = period->id == id ? CountOn(now, serverTime) : 0;
    if (count == 0) received = false;
    ++count;
    ++totalCount;
    id = period->id;
    lastShareTime = serverTime;
}

// Doesn't ask what time it is: a reward stays due after midnight, until the next Count starts a
// new day.
bool ShareRwdProfile::IsDue() const {
    const RewardSharePeriod* period = LastPeriod();
    return period && count >= period->targetCount && !received;
}

bool ShareRwdProfile::Take() {
    const bool isDue = IsDue();
    received |= isDue;
    return isDue;
}

RewardTaskState ShareRwdProfile::GetActivePeriodTaskState() const {
    using enum RewardTaskState;
    const RewardSharePeriod* period = GetActivePeriod(TimeManager::InstAC()->ClientTrustyNowTime());
    if (!period || period->id != id || GetTodaySharedCount() < period->targetCount) return Unfinish;
    return received ? Received : CanReceive;
}

int ShareRwdProfile::GetTodaySharedCount() const {
    const TimeManager& clock = *TimeManager::InstAC();
    return CountOn(clock.ClientTrustyNowTime(), clock.ServerTimestamp());
}

void ShareRwdProfile::ReceiveActivePeriodReward() {
    // Take sets the flag before the request goes out, so a second tap finds Received and sends
    // nothing.
    if (GetActivePeriodTaskState() == RewardTaskState::CanReceive && Take()) Client::Request(Request());
}

Text ShareRwdProfile::KeptFrom() {
    // Earned, but on an earlier day or in a period that is no longer the active one.
    const bool isKept = IsDue() && GetActivePeriodTaskState() != RewardTaskState::CanReceive;
    return isKept ? LastPeriod()->tag : Text();
}

void ShareRwdProfile::ReceiveKept() {
    if (Take()) Client::Request(Request());
}

const RewardSharePeriod* DailyShareProfile::GetActivePeriod(const DateTime&) const {
    // Static, because callers keep a pointer to it. The time is ignored, which lets LastPeriod
    // pass an empty one.
    static const RewardSharePeriod always{{.tag = "DailyShare"}, 1, "R-JB:100"};
    return &always;
}

const RewardSharePeriod* FestivalShareProfile::GetActivePeriod(const DateTime& now) const {
    return CfgDataCollection::GetFestivalShareRwdCfgData().GetActivePeriod(now);
}

const RewardSharePeriod* FestivalShareProfile::LastPeriod() const {
    return CfgDataCollection::GetFestivalShareRwdCfgData().GetPeriod(id);
}
