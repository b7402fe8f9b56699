#pragma once

#include "localserver/social/Team.h"

/// The teams that the rivals have founded: rivalTeams.json. Once players have changed one, its file says how
/// it is.
class RivalTeams {
public:
    static const std::vector<Team>& All();
    /// None when the rivals have founded no such team.
    static const Team* Find(int teamId);
};
