#pragma once

#include "engine/core/Text.h"

/// A player's result in one season of battles against others.
struct SeasonRecord {
    /// The most medals with which a player can begin the next season.
    static constexpr int RestMedalValue = 4000;
    /// Players who end a season in a league above this one get a chest.
    static constexpr int MinSeasonChestLevel = 16;
    static constexpr int SeasonChestId = 31;

    int T = 0;             // medals
    int max = 0;           // the most medals that he had in it
    engine::Text startAt;  // the day on which it began, which identifies the season; none for no season
    int rank = 0;          // his place among all players at its end
    bool hasChestReward = false;
};
