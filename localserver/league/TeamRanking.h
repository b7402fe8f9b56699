#pragma once

#include <unordered_map>
#include <vector>

#include "localserver/player/Players.h"

struct Season;

/// The teams by the medals that their members have in the running season, or had at the end of an earlier
/// one.
class TeamRanking {
public:
    /// The present time is in seconds.
    TeamRanking(const Players& players, const Season& season, double now);

    /// The best first.
    const std::vector<const Team*>& Teams() const { return _teams; }
    /// A team's place, from 1 on.
    int PlaceOf(const Team& team) const;
    int MedalsOf(int playerId) const;
    int MedalsOf(const Team& team) const;

private:
    std::unordered_map<int, int> _medals;  // by the players' ids
    std::vector<const Team*> _teams;
};
