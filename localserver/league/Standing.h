#pragma once

#include "localserver/league/RankingPlace.h"
#include "localserver/player/Player.h"

/// How a player stands on the leaderboard, in the present season and in the one before it.
struct Standing {
    struct Result {
        /// The season's first day.
        engine::Text startAt;
        int medals = 0;
    };

    Standing() = default;
    /// The player's record as it is, which may still be that of an earlier season.
    explicit Standing(const Player& player);
    /// A rival's, in the running season.
    Standing(const RankingPlace& rival, const engine::Text& startAt);
    /// As the record will be when the player comes back in this season.
    void Renew(const engine::Text& startAt);

    int id = 0, exp = 0;
    double vip = 0;  // until when he is a VIP, in seconds
    engine::Text name, avatar;
    Result season, last;
};
