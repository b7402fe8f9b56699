#pragma once

#include "localserver/Players.h"

/// Who has the most medals. Besides the players of this server there are rivals whom nobody plays, so that a
/// lonely player has somebody to overtake.
class Ranking {
public:
    /// As it is at a time in seconds. Players without medals have no place, but for the one who looks.
    Ranking(Players& players, const Player& viewer, double seconds);

    // As the game reads them.

    engine::Json Top() const;
    /// Those around the one who looks.
    engine::Json Around() const;
    engine::Json BestOfLastSeason() const;
    /// By their ids.
    engine::Json Of(const std::vector<engine::Text>& ids) const;

private:
    engine::Json::List _places;
    engine::Json::List _lastSeason;
    engine::Json _viewerId;
};
