#pragma once

#include "engine/data/DateTime.h"
#include "engine/data/Json.h"

/// Players of the leaderboard whom nobody plays; virtualPlayer.json has their names. Their medals follow from
/// the date.
class Rivals {
public:
    /// As the game reads them, but without their ranks. Not sorted.
    static engine::Json::List PlacesAt(const engine::DateTime& time);
};
