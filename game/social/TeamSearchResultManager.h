#pragma once

#include "engine/data/Json.h"
#include "game/common/Singleton.h"

/// Teams that the player looks for, and those that would take him. There are none yet.
class TeamSearchResultManager : public Singleton<TeamSearchResultManager> {
public:
    // The server's answers.
    void UpdateSearchTeamResult(const engine::Json& teams) {}
    void UpdateCanJoinedTeamsResult(const engine::Json& teams) {}
};
