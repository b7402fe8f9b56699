/*
 * Places moments of server time within the weekly fight for the team chest: which state a moment
 * falls in, how long that lasts, and which week's fight it belongs to. LoadConfig supplies the
 * limits as seconds from the beginning of the week, and the queries compare them with the time
 * passed since MondayOf. Questions about levels, kills and rewards go on to the reward table.
 */
#include "game/social/TeamPvpBonusDataMgr.h"

#include "engine/core/Error.h"
#include "game/common/DataUtil.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/ConfigTable.h"
#include "game/player/TimeManager.h"
#include "game/social/TeamChestRewardCfgData.h"

using namespace engine;

namespace {

constexpr int Week = 7 * 86400;

double Now() { return TimeManager::InstAC()->ServerTimestamp(); }

const TeamChestRewardCfgData& Rewards() { return CfgDataCollection::GetTeamChestRewardCfgData(); }

// The result refers into the table, so the table must outlive it.
const Json& WindowIn(const ConfigTable& table, std::string_view name) {
    const Json& window = table.Root()[name];
    if (!window.Is<Json::Object>()) throw Error("teamPvpBonusLimit has no times for " + std::string(name));
    return window;
}

}  // namespace

void TeamPvpBonusDataMgr::LoadConfig() {
    const ConfigTable table("teamPvpBonusLimit");
    const Json &open = WindowIn(table, "open"), &close = WindowIn(table, "close");
    openFromTime = TimeManager::ReadTime("from", open);
    openToTime = TimeManager::ReadTime("to", open);
    closeFromTime = TimeManager::ReadTime("from", close);
    closeToTime = TimeManager::ReadTime("to", close);
    killsLimitPerDay = DataUtil::TryGetInt(table.Root(), "lpp", 50);
}

// The time is shifted to the server's local time to find the week's first day, and the result is
// shifted back. With an offset of 28800, Sunday 20:00 UTC is already Monday 04:00 there, so the
// week began on Sunday at 16:00 UTC.
double TeamPvpBonusDataMgr::MondayOf(double time) {
    const double offset = TimeManager::ServerTimezoneOffsetSeconds();
    const DateTime local = TimeManager::UNIX_START.AddSeconds(time + offset);
    return TimeManager::GetUnixTimeStamp(TimeManager::GetWeekFirstDay(local)) - offset;
}

int TeamPvpBonusDataMgr::StateAt(double time) const {
    const double sinceMonday = time - MondayOf(time);
    // Both limits are exclusive, so the exact second at which a window begins or ends is outside
    // it.
    const auto isIn = [&](int from, int to) { return from < sinceMonday && sinceMonday < to; };
    return isIn(openFromTime, openToTime) ? State_Open : isIn(closeFromTime, closeToTime) ? State_Close : 0;
}

bool TeamPvpBonusDataMgr::IsOpening() const { return StateAt(Now()) == State_Open; }
bool TeamPvpBonusDataMgr::IsClosing() const { return StateAt(Now()) == State_Close; }

void TeamPvpBonusDataMgr::CheckActivityState(int& state, int& time2Finish) const {
    const double now = Now();
    state = StateAt(now);
    // Outside both windows this picks the closing time, but the next line then ignores it and
    // gives 0. If a window ends at 500000 and 499000 seconds of the week have passed, 1000 remain.
    const int end = state == State_Open ? openToTime : closeToTime;
    time2Finish = state == 0 ? 0 : static_cast<int>(end - (now - MondayOf(now)));
}

TeamChestWeek TeamPvpBonusDataMgr::WeekAt(double time) const {
    double monday = MondayOf(time);
    // Until this week's fight has begun, the last one begun is that of the week before. The
    // comparison includes the limit itself, in step with StateAt, where the window isn't open yet
    // at that second.
    if (time - monday <= openFromTime) monday -= Week;
    const DateTime day =
        TimeManager::UNIX_START.AddSeconds(monday + TimeManager::ServerTimezoneOffsetSeconds());
    // The fight counts as over when the closing window begins, not when the open one ends. In a
    // gap between the two, the state is 0 and isOver is still false.
    const double end = monday + closeFromTime;
    // The number counts whole weeks since the beginning of 1970. Monday 2026-12-21 is day 20808,
    // and 20808 / 7 is cut to 2972; the next Monday gives 2973.
    return {day.ToText("yyyy-MM-dd"), static_cast<int>(monday / Week), end, time > end};
}

int TeamPvpBonusDataMgr::GetBonusLevel(int kills) const { return Rewards().GetBonusLevel(kills); }
int TeamPvpBonusDataMgr::MaxLevel() const { return Rewards().GetMaxBonusLevel(); }
float TeamPvpBonusDataMgr::CalcBonusLevelProgress(int kills) const {
    return Rewards().CalcBonusLevelProgress(kills);
}
int TeamPvpBonusDataMgr::GetMinKills(int level) const { return Rewards().GetMinKills(level); }
int TeamPvpBonusDataMgr::GetLevelUpNeedKills(int level) const { return Rewards().GetLevelUpNeedKills(level); }
int TeamPvpBonusDataMgr::GetNextLevelGold(int level) const { return Rewards().GetNextLevelGold(level); }
int TeamPvpBonusDataMgr::GetNextLevelChip(int level) const { return Rewards().GetNextLevelChip(level); }
