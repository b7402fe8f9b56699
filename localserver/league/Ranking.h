#pragma once

#include "localserver/league/RankingPlace.h"
#include "localserver/player/Players.h"

/// The ranking by medals. Besides the players of this server it has rivals whom nobody plays, so that a
/// lonely player can overtake somebody.
class Ranking {
public:
    /// The ranking at a time in seconds. Players without medals have no place in it, except for the viewer.
    Ranking(const Players& players, const Player& viewer, double seconds);

    // The places in the form that the game reads.

    engine::Json Top() const;
    /// The places around the viewer.
    engine::Json Around() const;
    engine::Json BestOfLastSeason() const;
    /// The places of these players.
    engine::Json Of(const engine::Json& ids) const;

private:
    engine::Json Show(const std::vector<RankingPlace>& places, size_t index) const;
    engine::Json Part(const std::vector<RankingPlace>& places, size_t from, size_t count) const;

    const Players& _players;
    std::vector<RankingPlace> _places, _lastSeason;  // the best first
    int _viewerId;
};
