#pragma once

#include "localserver/Player.h"

/// How a player stands on the leaderboard, in the present season and in the one before it.
struct Standing {
    struct Result {
        /// The season's first day.
        engine::Text startAt;
        int medals = 0;
    };

    /// The player's record as it is, which may still be that of an earlier season.
    explicit Standing(const Player& player);
    /// As the record will be when the player comes back in this season.
    void Renew(const engine::Text& startAt);

    int id, exp, teamId;
    engine::Text name;
    Result season, last;
};
