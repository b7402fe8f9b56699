#pragma once

#include "engine/data/Json.h"
#include "game/common/Singleton.h"

/// Opens the pages of teams, and keeps their data for a while. There are no teams yet.
class TeamInfoPool : public Singleton<TeamInfoPool> {
public:
    /// Takes over the server's answer.
    void UpdateTeamInfo(const engine::Json& team) {}
};
