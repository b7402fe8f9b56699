/*
 * Gives players their share of what their team has won, and ranks the teams. Both rewards go
 * through OwnTeam first, so somebody without a team is refused before anything is given. The
 * leaderboard needs no team and is built anew from all teams for each request.
 */
#include "localserver/requests/TeamContestRequests.h"

#include <algorithm>

#include "engine/scene/Time.h"
#include "localserver/TeamChest.h"
#include "localserver/TeamSeason.h"
#include "localserver/TeamView.h"

using namespace engine;

namespace {

/// Weeks and seasons go by the server's clock alone, whenever the game made the request.
double Now() { return static_cast<double>(Time::UtcMilliseconds()) / 1000; }

}  // namespace

Team& TeamContestRequests::OwnTeam() const {
    Team* team = players->TeamOf(*player);
    // A Refusal and not a plain Error, because the game has a text for its code to show the
    // player.
    if (!team) throw Refusal("NotInTeamAnyMore");
    return *team;
}

void TeamContestRequests::ReceiveTeamPvpBonus() { TeamChest(OwnTeam()).Give(*player, Now()); }

void TeamContestRequests::GetTopTeamsLeaderboard() {
    constexpr size_t Most = 50;
    const TeamView view(*players, player->Number("id"));
    std::vector<std::pair<int, const Team*>> teams;  // with their medals
    for (const Team* team : players->Teams()) teams.emplace_back(view.Medals(*team), team);
    // Most medals first, and among equals the lower id: the seconds are swapped against the firsts
    // for this. Teams 7 and 3 with 90 medals and team 9 with 120 come out as 9, 3, 7, and the
    // order is the same each time.
    std::ranges::sort(teams, [](const auto& a, const auto& b) {
        return std::pair(b.first, a.second->id) < std::pair(a.first, b.second->id);
    });
    Json::List top;
    // Ranks begin at 1, and teams with equal medals still get different ones.
    for (size_t i = 0; i < std::min(teams.size(), Most); ++i) {
        top.push_back(view.Short(*teams[i].second));
        top.back().Set("Rank", i + 1);
    }
    Reply("UpdateTopTeamLeaderboardResult", Json::Object{{"TopTeams", std::move(top)}});
}

void TeamContestRequests::ReceiveTeamSeasonReward() {
    const int diamonds = TeamSeason(*players, OwnTeam()).Receive(*player);
    // When there is nothing to receive, the game gets no reply of success.
    if (diamonds > 0) Reply("ReceiveTeamSeasonRewardSuccess", Json::Object{{"RewardCount", diamonds}});
}
