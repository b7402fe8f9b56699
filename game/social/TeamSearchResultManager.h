#pragma once

#include "engine/data/Json.h"
#include "game/common/Singleton.h"

/// The results when the player searches for a team, and the teams that invite him. There are no teams yet.
class TeamSearchResultManager : public Singleton<TeamSearchResultManager> {
public:
    // These take over the server's answers.
    void UpdateSearchTeamResult(const engine::Json& teams) {}
    void UpdateCanJoinedTeamsResult(const engine::Json& teams) {}
};
