#pragma once

#include <map>

#include "game/common/RecordFields.h"

struct TeamChestWeek;

/// A team's weekly chest: how many planes its members have shot down for it, and later how large it is.
struct TeamPvpBonus {
    static constexpr int ChestId = 81;

    // The values of teamStatusTag.
    static constexpr int TEAM_PVP_BONUS_TAG_INIT = 0;
    static constexpr int TEAM_PVP_BONUS_TAG_OPENING = 1;
    static constexpr int TEAM_PVP_BONUS_TAG_CLOSING = 2;

    engine::Text teamDateFlag = "";  // the week's Monday
    int teamStatusTag = TEAM_PVP_BONUS_TAG_INIT;
    int teamBonusId = 0;  // the week's number
    std::map<int, int> teamMemberKills;
    int boxId = 0;  // 0 as long as there is no chest
    int boxLevel = 0;

    /// {"dateFlag": "2026-12-21", "tag2": 2, "bId2": 2972, "bonus2": "81:3", "players": {"7": 24}}
    void Fields(RecordFields& record);

    int TotalKills() const;
    bool HasChest() const { return teamStatusTag == TEAM_PVP_BONUS_TAG_CLOSING && boxId > 0; }
    /// Whether this is how the chest stands in that week, apart from the kills.
    bool IsOf(const TeamChestWeek& week) const;
};
