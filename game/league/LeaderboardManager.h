#pragma once

#include <vector>

#include "engine/data/Json.h"
#include "game/common/GameEvent.h"
#include "game/player/PlayerRecord.h"

/// A player's place.
struct Leaderboard {
    int id = 0;
    engine::Text userAlias;
    int rank = 0;
    int medal = 0;  // of the season
    int totalMedal = 0;
    int exp = 0;
    int teamId = 0;  // 0 for none
};
using Leaderboards = std::vector<Leaderboard>;

namespace MessengerName {
/// The best players, those around the player, and the best of the last season.
inline constexpr GameEvent<Leaderboards, Leaderboards, Leaderboards> MSG_UpdateLeaderboard{
    "UpdateLeaderboard"};
inline constexpr GameEvent<Leaderboards> MSG_UpdateLeaderboardFriend{"UpdateLeaderboardFriend"};
}  // namespace MessengerName

/// Who has the most medals, of all players and of the player's friends.
class LeaderboardManager : public PlayerRecord<LeaderboardManager> {
public:
    /// Tells all listeners: at once when the server has answered in the last minute, else when it does.
    void GetTopPlayersLeaderboard();
    void GetFriendsLeaderboard(const std::vector<engine::Text>& ids);

    // The server's answers. An error when a player's entry is not complete.

    /// {"TopPlayers": […], "LastTopPlayers": […], "RelatePlayers": […]}; lists that are missing stay.
    void UpdateLeaderboard(const engine::Json& ranks);
    void UpdateLeaderboardFriend(const engine::Json& ranks);

private:
    void Tell() const;

    Leaderboards cachedTopPlayers;
    Leaderboards cachedRelatePlayers;
    Leaderboards cachedLastTopPlayers;
    double lastGetTopPlayersLeaderboardTime = -120;  // in seconds of real time
};
