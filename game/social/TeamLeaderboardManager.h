#pragma once

#include <vector>

#include "engine/data/Json.h"
#include "game/common/GameEvent.h"
#include "game/player/PlayerRecord.h"

/// A team's place in the ranking. TeamInfoPool has the rest.
struct TeamLeaderboard {
    int Rank = 0;
    int TeamId = 0;
};
using TeamLeaderboards = std::vector<TeamLeaderboard>;

namespace MessengerName {
/// The ranking of teams has arrived: with their number, and whether the server has just answered.
inline constexpr GameEvent<TeamLeaderboards, int, bool> MSG_UpdateTeamLeaderboard{"UpdateTeamLeaderboard"};
}  // namespace MessengerName

/// Keeps the ranking of teams by their medals.
class TeamLeaderboardManager : public PlayerRecord<TeamLeaderboardManager> {
public:
    /// Sends the ranking to all listeners: immediately when the server has answered in the last minute,
    /// otherwise when it answers.
    void GetTopTeamsLeaderboard();
    /// Reads the server's answer, {"TopTeams": […]}: descriptions of the teams, each with its "Rank". A team
    /// without an id is an error.
    void UpdateLeaderboard(const engine::Json& ranks);

private:
    void Tell(bool isNew) const;

    TeamLeaderboards topTeams;                     // the best first
    double lastGetTopTeamsLeaderboardTime = -120;  // seconds of real time
};
