/*
 * Answers leaderboard requests by building a fresh Ranking of all players as of Seconds() and
 * replying with parts of it; the chest request goes to Seasons instead.
 */
#include "localserver/league/SeasonRequests.h"

#include "localserver/league/Ranking.h"
#include "localserver/league/Seasons.h"

using namespace engine;

void SeasonRequests::ReceiveTeamSeasonChest() { Seasons(*player).ReceiveChest(); }

void SeasonRequests::GetTopPlayersLeaderboard() {
    const Ranking ranking(*players, *player, Seconds());
    Reply("UpdateTopPlayersLeaderboardResult", Json::Object{{"TopPlayers", ranking.Top()},
                                                            {"LastTopPlayers", ranking.BestOfLastSeason()},
                                                            {"RelatePlayers", ranking.Around()}});
}

// Ids without a place in the ranking are missing from the reply.
void SeasonRequests::GetFriendsLeaderboard(Json ids) {
    Reply("UpdateFriendsLeaderboardResult",
          Json::Object{{"FriendPlayers", Ranking(*players, *player, Seconds()).Of(ids)}});
}
