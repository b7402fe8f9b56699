#pragma once

#include "engine/data/Json.h"
#include "game/common/Singleton.h"

/// Shows teams, and remembers them for a while. There are none yet.
class TeamInfoPool : public Singleton<TeamInfoPool> {
public:
    /// The server's answer.
    void UpdateTeamInfo(const engine::Json& team) {}
};
