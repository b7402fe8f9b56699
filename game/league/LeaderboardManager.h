#pragma once

#include <vector>

#include "engine/data/Json.h"
#include "game/common/GameEvent.h"
#include "game/player/PlayerRecord.h"

/// A player's entry in a ranking.
struct Leaderboard {
    int id = 0;
    engine::Text userAlias;
    int rank = 0;
    int medal = 0;  // medals of this season
    int totalMedal = 0;
    int exp = 0;
    int teamId = 0;  // 0 for none
    engine::Text userAvatar = "";
};
using Leaderboards = std::vector<Leaderboard>;

namespace MessengerName {
/// The rankings have arrived: the best players, those around the player, and the best of the last season.
inline constexpr GameEvent<Leaderboards, Leaderboards, Leaderboards> MSG_UpdateLeaderboard{
    "UpdateLeaderboard"};
inline constexpr GameEvent<Leaderboards> MSG_UpdateLeaderboardFriend{"UpdateLeaderboardFriend"};
}  // namespace MessengerName

/// Keeps the rankings by medals: of all players, and of the player's friends.
class LeaderboardManager : public PlayerRecord<LeaderboardManager> {
public:
    /// Sends the ranking to all listeners: immediately when the server has answered in the last minute,
    /// otherwise when it answers.
    void GetTopPlayersLeaderboard();
    void GetFriendsLeaderboard(const std::vector<engine::Text>& ids);

    // These read the server's answers. An incomplete entry of a player is an error.

    /// Reads {"TopPlayers": […], "LastTopPlayers": […], "RelatePlayers": […]}. Lists that are missing stay as
    /// they are.
    void UpdateLeaderboard(const engine::Json& ranks);
    void UpdateLeaderboardFriend(const engine::Json& ranks);

private:
    void Tell() const;

    Leaderboards cachedTopPlayers;
    Leaderboards cachedRelatePlayers;
    Leaderboards cachedLastTopPlayers;
    double lastGetTopPlayersLeaderboardTime = -120;  // seconds of real time
};
