#pragma once

#include "engine/data/Json.h"
#include "game/common/Singleton.h"

/// The best players of all, and of the player's friends. There are no leaderboards yet.
class LeaderboardManager : public Singleton<LeaderboardManager> {
public:
    // The server's answers.
    void UpdateLeaderboard(const engine::Json& ranks) {}
    void UpdateLeaderboardFriend(const engine::Json& ranks) {}
};
