#pragma once

#include "localserver/player/Players.h"

/// Describes teams to a player, in the form that the game reads.
class TeamView {
public:
    TeamView(const Players& players, int viewerId);

    /// The player's team, or that he has none.
    engine::Json Own() const;
    /// A team with its members. Strangers hear only of themselves who wants to join and who may not.
    engine::Json Full(const Team& team) const;
    /// What a list of teams shows.
    engine::Json Short(const Team& team) const;
    /// The medals of all members.
    int Medals(const Team& team) const;

private:
    engine::Json Describe(int playerId, const Team::Member& member) const;
    /// As it is in this season, also when he has not played since it began.
    Standing StandingOf(int playerId) const;

    const Players& _players;
    int _viewerId;
    double _now;  // in seconds
    engine::Text _season;
};
