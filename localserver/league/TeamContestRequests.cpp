/*
 * Answers three requests about teams: it opens the weekly chest for a player, lists the best teams
 * of the running season, and pays a member what his team's place has earned him.
 */
#include "localserver/league/TeamContestRequests.h"

#include "localserver/Now.h"
#include "localserver/league/Season.h"
#include "localserver/league/TeamRanking.h"
#include "localserver/league/TeamSeason.h"
#include "localserver/social/TeamChest.h"
#include "localserver/social/TeamView.h"

using namespace engine;

// Weeks and seasons go by the server's clock alone, whenever the game made the request.

void TeamContestRequests::ReceiveTeamPvpBonus() {
    Team* team = players->TeamOf(*player);
    if (team) TeamChest(*team).HandOver(*player, Now());
    // Opening is tried even for a player without a team. Only when it fails does the team decide
    // which refusal he gets.
    if (!TeamChest::Open(*player, Now())) throw Refusal(team ? "TeamChestGone" : "NotInTeamAnyMore");
}

void TeamContestRequests::GetTopTeamsLeaderboard() {
    constexpr size_t Most = 50;
    const TeamRanking ranking(*players, Season::At(Now()), Now());
    const TeamView view(*players, player->Id());
    Json::List top;
    for (const Team* team : ranking.Teams()) {
        if (top.size() == Most) break;
        top.push_back(view.Short(*team));
        // The size is read after the entry has been added, so the first team gets rank 1.
        top.back().Set("Rank", top.size());
    }
    Reply("UpdateTopTeamLeaderboardResult", Json::Object{{"TopTeams", std::move(top)}});
}

void TeamContestRequests::ReceiveTeamSeasonReward() {
    const int diamonds = TeamSeason(*players, OwnTeam()).Receive(*player);
    // With 0 diamonds this method adds no reply.
    if (diamonds > 0) Reply("ReceiveTeamSeasonRewardSuccess", Json::Object{{"RewardCount", diamonds}});
}
