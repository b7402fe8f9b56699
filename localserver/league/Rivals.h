#pragma once

#include <vector>

#include "engine/data/DateTime.h"
#include "localserver/league/RankingPlace.h"

/// Players of the leaderboard whom nobody plays; virtualPlayer.json has their names. Their ids begin at -1
/// and go down. Their medals and victories follow from the date.
class Rivals {
public:
    static bool IsRival(int playerId) { return playerId < 0; }
    /// Whether a virtual player with this id is one. Some only fight, and stand on no leaderboard.
    static bool IsRanked(int playerId);
    /// The rivals, unsorted.
    static std::vector<RankingPlace> PlacesAt(const engine::DateTime& time);
    /// One of them; an error when there is none with this id.
    static RankingPlace PlaceAt(const engine::DateTime& time, int rivalId);
    /// The most medals that he has in a season.
    static int BestMedals(int rivalId);
    /// How many planes he has shot down since Monday.
    static int KillsThisWeek(const engine::DateTime& time, int rivalId);
};
