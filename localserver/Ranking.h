#pragma once

#include "localserver/Players.h"

/// The ranking by medals. Besides the players of this server it has rivals whom nobody plays, so that a
/// lonely player can overtake somebody.
class Ranking {
public:
    /// The ranking at a time in seconds. Players without medals have no place in it, except for the viewer.
    Ranking(Players& players, const Player& viewer, double seconds);

    // The places in the form that the game reads.

    engine::Json Top() const;
    /// The places around the viewer.
    engine::Json Around() const;
    engine::Json BestOfLastSeason() const;
    /// The places of these players.
    engine::Json Of(const std::vector<engine::Text>& ids) const;

private:
    engine::Json::List _places;
    engine::Json::List _lastSeason;
    engine::Json _viewerId;
};
