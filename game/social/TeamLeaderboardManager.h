#pragma once

#include "engine/data/Json.h"
#include "game/common/Singleton.h"

/// The best teams. There is no leaderboard yet.
class TeamLeaderboardManager : public Singleton<TeamLeaderboardManager> {
public:
    /// The server's answer.
    void UpdateLeaderboard(const engine::Json& ranks) {}
};
