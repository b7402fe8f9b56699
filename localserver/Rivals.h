#pragma once

#include "engine/data/DateTime.h"
#include "engine/data/Json.h"

/// Players of the leaderboard whom nobody plays; virtualPlayer.json has their names. Their medals follow from
/// the date.
class Rivals {
public:
    /// The rivals in the form that the game reads, unsorted and without ranks.
    static engine::Json::List PlacesAt(const engine::DateTime& time);
};
