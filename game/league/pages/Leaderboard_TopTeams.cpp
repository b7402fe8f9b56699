/*
 * Shows the ranking of teams together with the countdown and the player's share of his team's
 * season reward. Follow asks for the ranking once per season and calls ShowSeason each second,
 * while the teams arrive by message in ShowTeams. Claiming the reward only sends a request; the
 * page learns of the result through the team profile, which ShowSeason reads again on its next
 * round.
 */
#include "game/league/pages/Leaderboard_TopTeams.h"

#include <algorithm>

#include "game/common/LanguageManager.h"
#include "game/common/TimeFormatter.h"
#include "game/display/UIDataUtils.h"
#include "game/league/SeasonRecordMgr.h"
#include "game/league/pages/LeaderboardRows.h"
#include "game/player/ProfileMgr.h"
#include "game/player/TimeManager.h"
#include "game/player/UserProfile.h"
#include "game/player/net/Client.h"
#include "game/social/TeamInfoPool.h"
#include "game/ui/pages/PageMgr.h"
#include "game/ui/pages/PopPage_LongInfo.h"

using namespace engine;

void TeamLeaderboardItemContext::Show(const TeamLeaderboard& team, int place, AbstractPage* page) {
    // The entry of the ranking gives only the id and the rank here; the rest of the row is filled
    // from the team's profile in the pool.
    TeamItemContext::Show(*TeamInfoPool::Inst()->GetProfile(team.TeamId), page);
    Rank = team.Rank;
    RankSprite = UIDataUtils::GetRankIcon(team.Rank);
    // The place in the list and the server's rank are separate values: the background needs the
    // place, the icon the rank.
    BKGSprite = UIDataUtils::GetRankItemBKGIcon(place, team.TeamId == UserProfile::Inst()->TeamId);
}

void Leaderboard_TopTeamsModel::ShowSeason() {
    const SeasonRecordMgr& season = *SeasonRecordMgr::Inst();
    TeamSeasonReward = ProfileMgr::TeamProfile().SeasonReward(UserProfile::Inst()->id);
    HasTeamSeasonReward = TeamSeasonReward > 0;
    SeasonTitle = season.SeasonTitle();
    SeasonLeftTime = TimeFormatter::FormatTime(season.endAtUnixTime - TimeManager::InstAC()->ServerTime());
}

void Leaderboard_TopTeamsModel::ShowTeams(const TeamLeaderboards& teams, int count, bool isNew) {
    IsFullFilled = true;
    // Looks for the player's team in the same list that is shown, so a team outside it leaves
    // MyPlace at 0.
    const auto mine = std::ranges::find(teams, UserProfile::Inst()->TeamId, &TeamLeaderboard::TeamId);
    MyPlace = mine != teams.end() ? mine->Rank : 0;
    ShowRanking(TeamLeaderboardItemList, teams,
                [this](auto& row, const TeamLeaderboard& team, int place) { row.Show(team, place, Page); });
}

void Leaderboard_TopTeamsModel::ReceiveTeamSeasonreward() { Client::Request("ReceiveTeamSeasonReward"); }

void Leaderboard_TopTeamsModel::ClickInfo() {
    PageMgr::ShowPopPage<PopPage_LongInfo>(LanguageManager::GetValue("TopTeamsRuleTitle"),
                                           LanguageManager::GetValue("TopTeamsRuleMsg"));
}

void Leaderboard_TopTeams::OnBringIn() {
    scroll->SetNormalizedPosition({0, 1});
    Listen(MessengerName::MSG_UpdateTeamLeaderboard, &Leaderboard_TopTeamsModel::ShowTeams);
    StartRoutine(Follow());
}

Routine Leaderboard_TopTeams::Follow() {
    while (true) {
        const Text season = SeasonRecordMgr::Inst()->startAt;
        // The old rows stay in the list until the answer comes, so this flag is what tells that
        // they are out of date.
        StandardModel()->IsFullFilled = false;
        TeamLeaderboardManager::Inst()->GetTopTeamsLeaderboard();
        // A new start date ends this loop, and the outer one then asks for the ranking of the new
        // season.
        while (season == SeasonRecordMgr::Inst()->startAt) {
            StandardModel()->ShowSeason();
            co_await RealSeconds(1);
        }
    }
}
