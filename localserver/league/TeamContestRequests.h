#pragma once

#include "localserver/Requests.h"

/// Requests about what teams fight for: the weekly chest, and their place when a season ends.
class TeamContestRequests : public Requests {
public:
    void ReceiveTeamPvpBonus();
    void GetTopTeamsLeaderboard();
    void ReceiveTeamSeasonReward();
};
