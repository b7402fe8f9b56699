#include "game/league/pages/Leaderboard_TopPlayers.h"

#include "game/common/LanguageManager.h"
#include "game/common/TimeFormatter.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/ExpDataMgr.h"
#include "game/config/RankEtcCfgData.h"
#include "game/league/SeasonRecordMgr.h"
#include "game/player/TimeManager.h"
#include "game/player/UserProfile.h"
#include "game/settings/UIDataUtils.h"
#include "game/ui/pages/PageMgr.h"
#include "game/ui/pages/PopPage_LongInfo.h"

using namespace engine;

namespace {

constexpr size_t LastSeasonShown = 3;

/// Whether there is a gap before this place: it separates the first ten and the first fifty.
bool IsAfterGap(size_t place) { return place == 10 || place == 50; }

const char* RankSpriteOf(int rank) {
    constexpr const char* Sprites[] = {UIDataUtils::NO_1, UIDataUtils::NO_2, UIDataUtils::NO_3};
    return rank >= 1 && rank <= 3 ? Sprites[rank - 1] : "";
}

}  // namespace

void LeaderboardItemContext::Show(const Leaderboard& player, bool isOdd) {
    id = player.id;
    teamId = player.teamId;
    Rank = player.rank;
    RankSprite = RankSpriteOf(player.rank);
    UserAlias = player.userAlias;
    Level = ExpDataMgr::Inst()->GetLevel(player.exp);
    VSPoint = player.medal;
    SeasonIcon =
        UIDataUtils::GetRankSprite(CfgDataCollection::GetRankEtcCfgData().GetRank(player.totalMedal));
    BKGSprite = UserProfile::Inst()->IsMe(id) ? UIDataUtils::Item_BKG_My
                : isOdd                       ? UIDataUtils::Item_BKG_Even
                                              : UIDataUtils::Item_BKG_Odd;
    Active = true;
}

void Leaderboard_TopPlayersModel::ShowSeasons() {
    Season = SeasonRecordMgr::Inst()->SeasonTitle();
    LastSeason = SeasonRecordMgr::Inst()->LastSeasonTitle();
    IsFullFilled = false;
}

void Leaderboard_TopPlayersModel::ShowTimeLeft() {
    const double left = SeasonRecordMgr::Inst()->endAtUnixTime - TimeManager::InstAC()->ServerTime();
    SeasonLeftTime = TimeFormatter::FormatTime(left, TimeFormatter::TimeUnitType::t1);
}

void Leaderboard_TopPlayersModel::ShowPlayers(const Leaderboards& top, const Leaderboards& around,
                                              const Leaderboards& lastTop) {
    IsFullFilled = true;
    const auto me = std::ranges::find_if(
        around, [](const Leaderboard& player) { return UserProfile::Inst()->IsMe(player.id); });
    MyPlace = me != around.end() ? me->rank : 0;
    ShowLastSeason(lastTop);
    ShowTop(top);
}

void Leaderboard_TopPlayersModel::ShowLastSeason(const Leaderboards& best) {
    for (size_t i = 0; i < LastSeasonShown; ++i) {
        LastSeasonItemContext& row =
            *UIBinding::UIBindingHelper::GetItem(static_cast<int>(i), LastSeasonList);
        row.Active = i < best.size();
        if (!row.Active) continue;
        row.UserAlias = best[i].userAlias;
        row.RankSprite = RankSpriteOf(best[i].rank);
        row.VSPoint = best[i].medal;
    }
}

void Leaderboard_TopPlayersModel::ShowTop(const Leaderboards& players) {
    int row = 0;
    for (size_t i = 0; i < players.size(); ++i) {
        if (IsAfterGap(i)) UIBinding::UIBindingHelper::GetItem(row++, LeaderboardItemList)->Active = false;
        UIBinding::UIBindingHelper::GetItem(row++, LeaderboardItemList)->Show(players[i], i % 2 == 1);
    }
    LeaderboardItemList.KeepFirst(row);
}

void Leaderboard_TopPlayersModel::ClickInfo() {
    PageMgr::ShowPopPage<PopPage_LongInfo>(LanguageManager::GetValue("TopPlayersRuleTitle"),
                                           LanguageManager::GetValue("TopPlayersRuleMsg"));
}

void Leaderboard_TopPlayers::OnBringIn() {
    scroll->SetNormalizedPosition({0, 1});
    Listen(MessengerName::MSG_UpdateLeaderboard, &Leaderboard_TopPlayersModel::ShowPlayers);
    StandardModel()->ShowSeasons();
    LeaderboardManager::Inst()->GetTopPlayersLeaderboard();
    StartRoutine(CountDown());
}

Routine Leaderboard_TopPlayers::CountDown() {
    while (true) {
        StandardModel()->ShowTimeLeft();
        co_await RealSeconds(1);
    }
}
