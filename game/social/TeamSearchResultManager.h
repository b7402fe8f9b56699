#pragma once

#include <vector>

#include "engine/data/Json.h"
#include "game/player/PlayerRecord.h"

/// The teams that the player finds when he looks for one. Events bring their ids to the page; TeamInfoPool
/// has the rest.
class TeamSearchResultManager : public PlayerRecord<TeamSearchResultManager> {
public:
    /// Asks the server which teams would let the player in, at most once a minute.
    void GetCanJoinedTeams();
    /// The next question goes out at once.
    void ResetLastTime() { _lastGetCanJoinedTeamsTime = -2 * GetCanJoinedTeamsInterval; }

    // These take over the server's answers.
    void UpdateSearchTeamResult(const engine::Json& found);
    void UpdateCanJoinedTeamsResult(const engine::Json& found);

private:
    static constexpr double GetCanJoinedTeamsInterval = 60;

    double _lastGetCanJoinedTeamsTime = -2 * GetCanJoinedTeamsInterval;  // seconds of real time
};
