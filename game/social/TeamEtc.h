#pragma once

#include <map>

#include "game/common/RecordFields.h"

/// What a player has done for his team's weekly chest.
struct TeamEtc {
    static constexpr const char* ProfileKey = "TeamEtc";

    int currentBonusId = 0;          // of the last chest that he has opened
    engine::Text monthDayFlag = "";  // the day of killsThisDay: "1224"
    int killsThisDay = 0;
    /// The levels of the chests that he has earned and not opened yet, by the numbers of their weeks.
    std::map<int, int> chests;

    /// {"bId": 2972, "md": "1224", "ks": 12, "chests": {"2973": 3}}
    void Fields(RecordFields& record);

    /// The day's kills that count. On a new day they begin with 0.
    int KillsOn(const engine::Text& monthDay);
    /// Adds those of a battle, up to the day's limit.
    void AddKills(int kills);

    /// Whether he can open one of them at this time: its week's fight is over.
    bool HasChestAt(double time) const;
    /// Takes out the oldest one, and returns its level.
    int TakeChest();
};
