#pragma once

#include "engine/data/Json.h"
#include "game/common/Singleton.h"

/// The ranking of teams. There is none yet.
class TeamLeaderboardManager : public Singleton<TeamLeaderboardManager> {
public:
    /// Takes over the server's answer.
    void UpdateLeaderboard(const engine::Json& ranks) {}
};
