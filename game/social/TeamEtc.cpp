/*
 * Counts a day's kills up to a limit and hands out earned chests, the oldest week first.
 */
#include "game/social/TeamEtc.h"

#include <algorithm>

#include "game/social/TeamPvpBonusDataMgr.h"

void TeamEtc::Fields(RecordFields& record) {
    std::optional<std::vector<int>> ofUnknownWeeks;  // older files have these
    record("bId", currentBonusId)("md", monthDayFlag)("ks", killsThisDay)("chests", chests);
    record("ta", ofUnknownWeeks);
    // In an empty map these get the keys 0, 1, 2 and so on, which sort before real week numbers.
    for (const int level : ofUnknownWeeks.value_or(std::vector<int>()))
        chests.emplace(static_cast<int>(chests.size()), level);
}

int TeamEtc::KillsOn(const engine::Text& monthDay) {
    if (monthDayFlag != monthDay) monthDayFlag = monthDay, killsThisDay = 0;
    return killsThisDay;
}

// Call KillsOn first, or a new day's kills are added to the old day's.
void TeamEtc::AddKills(int kills) {
    killsThisDay = std::min(killsThisDay + kills, TeamPvpBonusDataMgr::Inst()->KillsLimitPerDay());
}

bool TeamEtc::HasChestAt(double time) const {
    return !chests.empty() && chests.begin()->first <= TeamPvpBonusDataMgr::Inst()->WeekAt(time).LastOver();
}

// Needs at least one chest, so test HasChestAt before.
int TeamEtc::TakeChest() {
    const auto [week, level] = *chests.begin();
    chests.erase(chests.begin());
    currentBonusId = std::max(currentBonusId, week);
    return level;
}
