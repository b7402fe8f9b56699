#pragma once

#include <vector>

#include "game/common/RecordFields.h"

/// What a player has done for his team's weekly chest.
struct TeamEtc {
    static constexpr const char* ProfileKey = "TeamEtc";

    int currentBonusId = 0;          // of the last chest that he has received
    engine::Text monthDayFlag = "";  // the day of killsThisDay: "1224"
    int killsThisDay = 0;
    /// The levels of chests that he had earned when their week ended or he left the team, and has not opened
    /// yet.
    std::vector<int> takenAlong;

    /// {"bId": 2972, "md": "1224", "ks": 12, "ta": [3]}
    void Fields(RecordFields& record) {
        record("bId", currentBonusId)("md", monthDayFlag)("ks", killsThisDay)("ta", takenAlong);
    }

    /// The day's kills that count. On a new day they begin with 0.
    int KillsOn(const engine::Text& monthDay);
    /// Adds those of a battle, up to the day's limit.
    void AddKills(int kills);
};
