/*
 * Counts what the player does towards the tasks of the open period and notes which rewards he
 * took. _progress has an entry for a period, or for one day of it where tasks are daily, and new
 * ones go to the end. Count adds to the entry that At finds for the moment, StateOf judges one
 * task of an entry, and FindDue and FindKept use it to look for rewards left in earlier entries.
 * The subclasses supply the table, the daily reset and the name of the request.
 */
#include "game/operations/CommonRewardTaskProfile.h"

#include <algorithm>

#include "engine/core/FindOr.h"
#include "game/analytics/GameAnalysis.h"
#include "game/config/CfgDataCollection.h"
#include "game/player/TimeManager.h"
#include "game/player/net/Client.h"

using namespace engine;

// The last entry leaves the list while the record is handled, so that its fields stand in the
// record itself: of entries for periods 2 and 3, "old" holds only that of 2. An id of 0 means that
// there was no entry, so the ids of periods have to be above 0.
void CommonRewardTaskProfile::Fields(RecordFields& record) {
    RewardTaskProgress latest;
    if (!_progress.empty()) {
        latest = std::move(_progress.back());
        _progress.pop_back();
    }
    latest.Fields(record);
    record("old", _progress);
    if (latest.id > 0) _progress.push_back(std::move(latest));
}

void CommonRewardTaskProfile::Count(const Text& targetType, int amount, const DateTime& now,
                                    double serverTime) {
    const RewardTaskPeriod* open = amount > 0 ? Table().GetActivePeriod(now) : nullptr;
    // What no task of the open period asks for is dropped here, before an entry is made for it.
    if (!open || !std::ranges::count(open->taskList, targetType, &RewardTaskCfgItem::targetType)) return;
    RewardTaskProgress* progress = At(now, serverTime);
    if (!progress) {
        // Has to come before the new entry is added, which would otherwise be a candidate for
        // removal itself, as nothing in it is due yet.
        ForgetOldest();
        progress = &_progress.emplace_back(open->id, serverTime);
    }
    progress->amountDic[targetType] += amount;
}

/// None when he has done nothing in the period that is open then, or on that day where tasks are daily.
RewardTaskProgress* CommonRewardTaskProfile::At(const DateTime& now, double serverTime) {
    const RewardTaskPeriod* open = Table().GetActivePeriod(now);
    const auto found = std::ranges::find_if(_progress, [&](const RewardTaskProgress& progress) {
        // Moves the beginning onto the player's clock by its distance from now on the server's. If
        // it is 01:00 and 7200 server seconds have passed, the entry began at 23:00 yesterday, and
        // daily tasks start anew.
        const DateTime begun = now.AddSeconds(progress.lastUpdateTime - serverTime);
        return open && open->id == progress.id &&
               (!NeedResetEveryDay() || TimeManager::IsSameDay(begun, now));
    });
    return found != _progress.end() ? &*found : nullptr;
}

/// Only what is due has to stay. Some more does, or he could begin anew when a date was wrong for a while.
void CommonRewardTaskProfile::ForgetOldest() {
    constexpr size_t Most = 5;
    if (_progress.size() < Most) return;
    // Takes the earliest entry without a due reward, which includes one whose period has left the
    // table. When all have something due, none is removed and the list grows beyond Most.
    const auto oldest = std::ranges::find_if(
        _progress, [this](const RewardTaskProgress& progress) { return FindDue(progress) < 0; });
    if (oldest != _progress.end()) _progress.erase(oldest);
}

RewardTaskState CommonRewardTaskProfile::StateOf(const RewardTaskProgress& progress, int task) const {
    const RewardTaskPeriod* period = Table().GetPeriod(progress.id);
    // An entry can outlast its period in the table. That, and a place outside the task list,
    // counts as unfinished, so nothing can be taken for it.
    if (!period || task < 0 || task >= std::ssize(period->taskList)) return RewardTaskState::Unfinish;
    const RewardTaskCfgItem& asked = period->taskList[static_cast<size_t>(task)];
    if (FindOr(progress.amountDic, asked.targetType, 0) < asked.targetAmount)
        return RewardTaskState::Unfinish;
    // The shift binds tighter than the &, so this tests the bit of the task. A receiveMask of 5
    // means that tasks 0 and 2 are taken.
    return progress.receiveMask & 1 << task ? RewardTaskState::Received : RewardTaskState::CanReceive;
}

/// The first task whose reward he can take; -1 when there is none.
int CommonRewardTaskProfile::FindDue(const RewardTaskProgress& progress) const {
    const RewardTaskPeriod* period = Table().GetPeriod(progress.id);
    for (int task = 0; period && task < std::ssize(period->taskList); ++task)
        if (StateOf(progress, task) == RewardTaskState::CanReceive) return task;
    return -1;
}

bool CommonRewardTaskProfile::Take(int period, int task) {
    // On daily tasks several entries share the period's id. The state is tested along with it, so
    // that a day that was paid is passed over and the next one is found.
    const auto earned = std::ranges::find_if(_progress, [&](const RewardTaskProgress& progress) {
        return progress.id == period && StateOf(progress, task) == RewardTaskState::CanReceive;
    });
    if (earned == _progress.end()) return false;
    earned->receiveMask |= 1 << task;
    return true;
}

const RewardTaskProgress* CommonRewardTaskProfile::Current() {
    const TimeManager& clock = *TimeManager::InstAC();
    return At(clock.ClientTrustyNowTime(), clock.ServerTimestamp());
}

RewardTaskState CommonRewardTaskProfile::GetActivePeriodTaskState(int index) {
    const RewardTaskProgress* current = Current();
    return current ? StateOf(*current, index) : RewardTaskState::Unfinish;
}

int CommonRewardTaskProfile::GetActivePeriodTaskCompletedAmount(const Text& targetType) {
    const RewardTaskProgress* current = Current();
    return current ? FindOr(current->amountDic, targetType, 0) : 0;
}

void CommonRewardTaskProfile::ReceiveActivePeriodReward(int index) {
    // Only the period's id is handed on, so with daily tasks Take may mark an earlier day on which
    // the same task is still due; today's then stays due.
    if (GetActivePeriodTaskState(index) == RewardTaskState::CanReceive) Receive(Current()->id, index);
}

/// The oldest progress with a reward that he didn't take in time; none when there is none.
const RewardTaskProgress* CommonRewardTaskProfile::FindKept() {
    const RewardTaskProgress* current = Current();
    const auto kept = std::ranges::find_if(_progress, [&](const RewardTaskProgress& progress) {
        // The current entry is told by its address and not by its id, which earlier days of the
        // same period share.
        return &progress != current && FindDue(progress) >= 0;
    });
    return kept != _progress.end() ? &*kept : nullptr;
}

Text CommonRewardTaskProfile::KeptFrom() {
    const RewardTaskProgress* kept = FindKept();
    // The period exists, because FindDue finds nothing for one that is not in the table.
    return kept ? Table().GetPeriod(kept->id)->tag : Text();
}

void CommonRewardTaskProfile::ReceiveKept() {
    // Takes one reward for each call; the next call finds the next.
    if (const RewardTaskProgress* kept = FindKept()) Receive(kept->id, FindDue(*kept));
}

// Expects a task whose reward can be taken: the answer of Take is not used, and the period is
// looked up without a test for null.
void CommonRewardTaskProfile::Receive(int period, int task) {
    Take(period, task);
    Client::Request(Request(), {period, task});
    const RewardTaskPeriod& of = *Table().GetPeriod(period);
    const RewardTaskCfgItem& done = of.taskList[static_cast<size_t>(task)];
    GA::GameAnalysis::GA_ReceiveOATaskReward(of.tag, done.targetType, done.targetAmount);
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
