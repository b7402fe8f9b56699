#pragma once

#include "localserver/player/Players.h"

/// The season's contest of teams: at its end all who have won medals in it get diamonds for their team's
/// place. Times are in seconds.
class TeamSeason {
public:
    TeamSeason(const Players& players, Team& team) : _players(players), _team(team) {}

    /// Notes the place and the members' rewards when a season has ended.
    void Renew(double now);
    /// Gives a member his reward. Returns the diamonds; 0 when there are none for him.
    int Receive(Player& member);

private:
    const Players& _players;
    Team& _team;
};
