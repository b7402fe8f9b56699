/*
 * Answers requests for leaderboards with lists from a Leaderboard that is built for each request
 * at the player's time, and leaves the season's chest to Seasons.
 */
#include "localserver/requests/SeasonRequests.h"

#include "localserver/Leaderboard.h"
#include "localserver/Seasons.h"

using namespace engine;

void SeasonRequests::ReceiveTeamSeasonChest() { Seasons(*player).ReceiveChest(); }

void SeasonRequests::GetTopPlayersLeaderboard() {
    // One leaderboard gives all three lists, so they are reckoned for the same second and the same
    // player.
    const Leaderboard leaderboard(*players, *player, Seconds());
    Reply("UpdateTopPlayersLeaderboardResult", Json::Object{{"TopPlayers", leaderboard.Top()},
                                                            {"LastTopPlayers", leaderboard.BestOfLastSeason()},
                                                            {"RelatePlayers", leaderboard.Around()}});
}

void SeasonRequests::GetFriendsLeaderboard(const std::vector<Text>& ids) {
    Reply("UpdateFriendsLeaderboardResult",
          Json::Object{{"FriendPlayers", Leaderboard(*players, *player, Seconds()).Of(ids)}});
}
