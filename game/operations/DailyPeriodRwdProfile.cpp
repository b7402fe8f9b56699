/*
 * Tells whether a reward's hours are to come, open or over, and keeps the taken ones as bits. The
 * mask is valid only for the day of lastReceiveTime; TakenOn gives 0 on other days, so nothing
 * needs to clear it at midnight.
 */
#include "game/operations/DailyPeriodRwdProfile.h"

#include "game/config/CfgDataCollection.h"
#include "game/operations/DailyPeriodRwdCfgData.h"
#include "game/player/TimeManager.h"
#include "game/player/net/Client.h"

using namespace engine;

int DailyPeriodRwdProfile::TakenOn(const DateTime& now, double serverTime) const {
    return TimeManager::IsSameDay(now.AddSeconds(lastReceiveTime - serverTime), now) ? receiveMask : 0;
}

DailyPeriodRwdState DailyPeriodRwdProfile::GetState(int periodId, const DateTime& now,
                                                    double serverTime) const {
    using enum DailyPeriodRwdState;
    const DailyPeriodRwdCfgItem* period = CfgDataCollection::GetDailyPeriodRwdCfgData().GetPeriod(periodId);
    const float seconds = DailyPeriodRwdCfgData::SecondsOfDay(now);
    if (!period || seconds < period->startOffset) return TimeNotArrived;
    // Tested before the end, so that a taken reward stays Received when its hours are over.
    if (TakenOn(now, serverTime) & 1 << periodId) return Received;
    return seconds > period->EndOffset() ? Passed : CanReceive;
}

void DailyPeriodRwdProfile::Take(int periodId, const DateTime& now, double serverTime) {
    // Must run before lastReceiveTime changes, as TakenOn depends on it. With a mask of 5, taking
    // period 1 gives 7 on the same day, but 2 on the next.
    receiveMask = TakenOn(now, serverTime) | 1 << periodId;
    lastReceiveTime = serverTime;
}

DailyPeriodRwdState DailyPeriodRwdProfile::GetPeriodState(int periodId) const {
    const TimeManager& clock = *TimeManager::InstAC();
    return GetState(periodId, clock.ClientTrustyNowTime(), clock.ServerTimestamp());
}

void DailyPeriodRwdProfile::ReceiveDailyPeriodRwd(int periodId) {
    if (GetPeriodState(periodId) != DailyPeriodRwdState::CanReceive) return;
    const TimeManager& clock = *TimeManager::InstAC();
    Take(periodId, clock.ClientTrustyNowTime(), clock.ServerTimestamp());
    Client::Request("ReceiveDailyPeriodRwd", {periodId});
}
