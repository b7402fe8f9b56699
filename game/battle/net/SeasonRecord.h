#pragma once

#include "engine/core/Text.h"

/// A player's season of battles against others.
struct SeasonRecord {
    int T = 0;             // medals
    int max = 0;           // the most that he had
    engine::Text startAt;  // the day on which it began, which tells seasons apart; none for no season
    int rank = 0;          // among all players, at its end
    bool hasChestReward = false;
};
