#pragma once

#include "localserver/requests/Requests.h"

/// Seasons of battles against others, and who leads in them.
class SeasonRequests : public Requests {
public:
    /// The player's own, whatever it is called.
    void ReceiveTeamSeasonChest();
    void GetTopPlayersLeaderboard();
    void GetFriendsLeaderboard(const std::vector<engine::Text>& ids);
};
