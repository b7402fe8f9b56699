#pragma once

#include "localserver/Requests.h"

/// Requests about seasons and rankings.
class SeasonRequests : public Requests {
public:
    /// Gives the chest of the player's own season, whatever the name says.
    void ReceiveTeamSeasonChest();
    void GetTopPlayersLeaderboard();
    void GetFriendsLeaderboard(engine::Json ids);
};
