/*
 * Keeps the record of one joined period, identified by its number and the Monday of its week.
 * BelongsTo compares both with the current time and also accepts the grace time; Return and
 * TryResetIfNeed rely on it to resume or drop a record. Begin, Forget and Return change only the
 * local state, while derived classes send the requests.
 */
#include "game/activities/OfficerProfile.h"

#include <algorithm>

#include "engine/reflect/TextConversion.h"
#include "game/player/TimeManager.h"

using namespace engine;

DateTime OfficerProfile::Now() { return TimeManager::InstAC()->ClientTrustyNowTime(); }

Text OfficerProfile::EventName() const { return ToText(Mode()); }

void OfficerProfile::Fields(RecordFields& record) {
    record("st", state)("prd", periodId)("wk", week)("stg", _stage)("rcv", receivedStage);
}

void OfficerProfile::Begin(int period, const Text& monday) {
    state = 1;
    periodId = period;
    week = monday;
    _stage = receivedStage = 0;
}

void OfficerProfile::Forget() {
    Begin(periodId, week);
    // This has to follow Begin, which marks the record as joined.
    state = 0;
}

bool OfficerProfile::Return(const DateTime& now) {
    if (IsJoined() || !BelongsTo(now)) return false;
    state = 1;
    return true;
}

// The inner max keeps the upper bound from falling below 1, which std::clamp doesn't allow. With
// 10 stages, 10 wins still give stage 10.
int OfficerProfile::NextStage() const { return std::clamp(Stage() + 1, 1, std::max(MaxStage(), 1)); }

int OfficerProfile::GetDeferringPeriod(const DateTime& now) const {
    return IsJoined() && IsInGraceTime(now) ? periodId : -1;
}

bool OfficerProfile::IsInGraceTime(const DateTime& now) const {
    const WeeklyPeriodCfgInfo* period = periodId > 0 ? Rules().GetPeriod(periodId) : nullptr;
    if (!period) return false;
    // The end is counted from the start of the week: an offset of 86400 and a length of 172800 put
    // it 259200 seconds later.
    const DateTime end = TimeManager::GetWeekFirstDay(now).AddSeconds(period->offset + period->sustain);
    const double late = (now - end).TotalSeconds();
    return late >= 0 && late <= GraceSeconds();
}

bool OfficerProfile::NeedRemindReceive() const {
    if (!IsUnlocked()) return false;
    int restTime = 0;
    const int open = Rules().CalcOpenStatus(Now(), restTime);
    // With no period open, only late rewards matter; otherwise the open period must be the joined
    // one.
    if (open < 1) return GetDeferringPeriod() > 0 && HasLateReward();
    return IsJoined() && open == periodId && HasRewardNow();
}

void OfficerProfile::TryResetIfNeed() {
    if (!IsJoined() || !IsUnlocked() || BelongsTo(Now())) return;
    RequestReset();
    // It also clears the joined state, so the next call returns early and doesn't send the request
    // again.
    Forget();  // pages needn't wait for the answer
}

bool OfficerProfile::BelongsTo(const DateTime& now) const {
    // Period numbers repeat each week, so the number alone wouldn't tell last week's record from
    // this one.
    if (week != TimeManager::GetWeekFirstDay(now).ToText("yyyy-MM-dd")) return false;
    int restTime = 0;
    const int open = Rules().CalcOpenStatus(now, restTime);
    return open > 0 ? open == periodId : IsInGraceTime(now);
}
