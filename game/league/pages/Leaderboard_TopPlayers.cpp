/*
 * Shows the ranking of players for the running season, the best of the last one, and the time that
 * is left. Follow asks for the ranking once per season and then updates the countdown each second.
 * The answer comes as a message to ShowPlayers, which fills both lists and sets IsFullFilled;
 * until then ShowSeasons keeps it false. Both lists reuse their rows, so the code that fills a row
 * must also set whether it is active.
 */
#include "game/league/pages/Leaderboard_TopPlayers.h"

#include "game/common/LanguageManager.h"
#include "game/common/TimeFormatter.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/ExpDataMgr.h"
#include "game/config/RankEtcCfgData.h"
#include "game/display/UIDataUtils.h"
#include "game/league/SeasonRecordMgr.h"
#include "game/league/pages/LeaderboardRows.h"
#include "game/league/pages/PlayerBubble.h"
#include "game/player/TimeManager.h"
#include "game/player/UserProfile.h"
#include "game/ui/pages/PageMgr.h"
#include "game/ui/pages/PopPage_LongInfo.h"

using namespace engine;

namespace {

constexpr size_t LastSeasonShown = 3;

}  // namespace

void LeaderboardItemContext::Show(const Leaderboard& player, int place) {
    // The ids are kept for Click, which hands them to the bubble.
    id = player.id;
    teamId = player.teamId;
    Rank = player.rank;
    RankSprite = UIDataUtils::GetRankIcon(player.rank);
    UserAlias = player.userAlias;
    Avatar = UIDataUtils::GetAvatarSprite(player.userAvatar);
    Level = ExpDataMgr::Inst()->GetLevel(player.exp);
    VSPoint = player.medal;
    SeasonIcon =
        UIDataUtils::GetRankSprite(CfgDataCollection::GetRankEtcCfgData().GetRank(player.totalMedal));
    // The background goes by the place in the list, from 0 on, while the icon above goes by the
    // rank that the server gave.
    BKGSprite = UIDataUtils::GetRankItemBKGIcon(place, UserProfile::Inst()->IsMe(id));
    // ShowRanking sets only the gaps, and sets them to inactive, so a player's row has to turn
    // itself on.
    Active = true;
}

void LeaderboardItemContext::Click() {
    // A gap between the groups is a row too, but has no player to show.
    if (Active) PageMgr::ShowPopPage<PlayerBubble>(id, UserAlias.Value, teamId);
}

void Leaderboard_TopPlayersModel::ShowSeasons() {
    Season = SeasonRecordMgr::Inst()->SeasonTitle();
    LastSeason = SeasonRecordMgr::Inst()->LastSeasonTitle();
    IsFullFilled = false;
}

void Leaderboard_TopPlayersModel::ShowTimeLeft() {
    // Both are in Unix seconds, and the server's clock is used so that the time does not depend on
    // that of the device.
    const double left = SeasonRecordMgr::Inst()->endAtUnixTime - TimeManager::InstAC()->ServerTime();
    SeasonLeftTime = TimeFormatter::FormatTime(left);
}

void Leaderboard_TopPlayersModel::ShowPlayers(const Leaderboards& top, const Leaderboards& around,
                                              const Leaderboards& lastTop) {
    IsFullFilled = true;
    // The player is looked for in the list around him, as he may be too low for the top list.
    // MyPlace is his rank, not his index there, and 0 if he is missing.
    const auto me = std::ranges::find_if(
        around, [](const Leaderboard& player) { return UserProfile::Inst()->IsMe(player.id); });
    MyPlace = me != around.end() ? me->rank : 0;
    ShowLastSeason(lastTop);
    ShowTop(top);
}

void Leaderboard_TopPlayersModel::ShowLastSeason(const Leaderboards& best) {
    LastSeasonList.Fill(LastSeasonShown, [&](LastSeasonItemContext& row, int i) {
        // There are three rows in any case. With two players the third row is turned off, and the
        // return keeps it from reading past the end of the list.
        row.Active = i < std::ssize(best);
        if (!row.Active) return;
        const Leaderboard& player = best[static_cast<size_t>(i)];
        row.UserAlias = player.userAlias;
        row.RankSprite = UIDataUtils::GetRankIcon(player.rank);
        row.VSPoint = player.medal;
    });
}

void Leaderboard_TopPlayersModel::ShowTop(const Leaderboards& players) {
    // Places 0 to 9 get the rows 0 to 9, row 10 is a gap, and place 10 gets row 11. A list of ten
    // or fewer has no gap.
    ShowRanking(LeaderboardItemList, players,
                [](auto& row, const Leaderboard& player, int place) { row.Show(player, place); });
}

void Leaderboard_TopPlayersModel::ClickInfo() {
    PageMgr::ShowPopPage<PopPage_LongInfo>(LanguageManager::GetValue("TopPlayersRuleTitle"),
                                           LanguageManager::GetValue("TopPlayersRuleMsg"));
}

void Leaderboard_TopPlayers::OnBringIn() {
    scroll->SetNormalizedPosition({0, 1});
    // Listening comes before the request in Follow, so that even an immediate answer finds the
    // page ready.
    Listen(MessengerName::MSG_UpdateLeaderboard, &Leaderboard_TopPlayersModel::ShowPlayers);
    StartRoutine(Follow());
}

Routine Leaderboard_TopPlayers::Follow() {
    while (true) {
        const Text season = SeasonRecordMgr::Inst()->startAt;
        StandardModel()->ShowSeasons();
        LeaderboardManager::Inst()->GetTopPlayersLeaderboard();
        // The season ends here when LoadRecord brings another start date, not when the countdown
        // reaches zero. The outer loop then renews the titles and asks for the new ranking.
        while (season == SeasonRecordMgr::Inst()->startAt) {
            StandardModel()->ShowTimeLeft();
            co_await RealSeconds(1);
        }
    }
}
