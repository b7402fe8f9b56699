#pragma once

#include "engine/data/DateTime.h"
#include "localserver/RankingPlace.h"

/// Players of the leaderboard whom nobody plays; virtualPlayer.json has their names. Their medals follow from
/// the date.
class Rivals {
public:
    /// The rivals, unsorted.
    static std::vector<RankingPlace> PlacesAt(const engine::DateTime& time);
};
