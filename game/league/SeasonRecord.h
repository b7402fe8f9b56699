#pragma once

#include "engine/core/Text.h"

/// A player's season of battles against others.
struct SeasonRecord {
    /// Nobody begins the next season with more medals.
    static constexpr int RestMedalValue = 4000;
    /// Who ends a season in a league above this one gets a chest.
    static constexpr int MinSeasonChestLevel = 16;
    static constexpr int SeasonChestId = 31;

    int T = 0;             // medals
    int max = 0;           // the most that he had
    engine::Text startAt;  // the day on which it began, which tells seasons apart; none for no season
    int rank = 0;          // among all players, at its end
    bool hasChestReward = false;
};
