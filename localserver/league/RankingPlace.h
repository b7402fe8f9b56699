#pragma once

#include "engine/core/Text.h"

/// What a leaderboard shows of a player, but for his rank.
struct RankingPlace {
    int id;
    engine::Text name;
    int medals, exp;
    engine::Text avatar;
};
