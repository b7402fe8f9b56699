/*
 * Builds the list of leagues once, from the highest down, and fills in the player's own data when
 * the page comes in or the season changes. The page's Refresh fills the model first, then adds the
 * league change told in the parameters, and then lets the rows find out which of them is the
 * player's league. For that row it starts Move, which scrolls there and, after a promotion,
 * highlights the row for a while.
 */
#include "game/league/pages/Leaderboard_MyRank.h"

#include "engine/scene/Scenes.h"
#include "game/common/LanguageManager.h"
#include "game/common/MessengerName.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/RankEtcCfgData.h"
#include "game/display/LocalizeUtils.h"
#include "game/display/UIDataUtils.h"
#include "game/league/LeagueEvent.h"
#include "game/league/MedalRecordMgr.h"
#include "game/league/SeasonRecordMgr.h"
#include "game/league/pages/PopPage_LeagueChestInfo.h"
#include "game/ui/pages/PageMgr.h"
#include "game/ui/widgets/ScrollRectExtend.h"

using namespace engine;

namespace {

constexpr float ScrollTime = 0.5f;
constexpr float HighlightTime = 5;

const RankEtcCfgData& Leagues() { return CfgDataCollection::GetRankEtcCfgData(); }

}  // namespace

void Leaderboard_MyRankModel::Refresh() {
    const MedalRecordMgr& medals = *MedalRecordMgr::Inst();
    const int rank = medals.GetMilitaryRank();
    Medal = medals.GetCurrentSeasonMedal();
    RankIcon = UIDataUtils::GetRankSprite(rank);
    LeagueRank = LanguageManager::GetValue("RankLevel", rank);
    LeagueName = LocalizeUtils::GetMilitaryRank(rank);
    Season = SeasonRecordMgr::Inst()->SeasonTitle();
    ShowWayToNext(rank, Medal);
    OldIcon = "";
    Change = "";
    IsPromoted = false;
    Opened = "";
}

void Leaderboard_MyRankModel::ShowWayToNext(int rank, int medal) {
    // The highest league has no next one whose medals could be looked up, so this case must return
    // before the lines below.
    if (rank == Leagues().MaxRank()) {
        Progress = 1;
        NextLeague = LanguageManager::GetValue("HighestLeague");
        return;
    }
    const int from = Leagues().GetMinVSPoint(rank), to = Leagues().GetMinVSPoint(rank + 1);
    // If this league begins at 1000 medals and the next at 1500, a player with 1200 is 0.4 of the
    // way and needs 300 more. The casts keep the fraction, which a division of integers would
    // drop.
    Progress = static_cast<float>(medal - from) / static_cast<float>(to - from);
    NextLeague = LanguageManager::GetValue("MedalsToNextLeague", to - medal, rank + 1);
}

void Leaderboard_MyRankModel::ShowChange(int fromLeague, int toLeague) {
    IsPromoted = toLeague > fromLeague;
    OldIcon = UIDataUtils::GetRankSprite(fromLeague);
    Change = LanguageManager::GetValue(IsPromoted ? "LeagueReached" : "LeagueLost");
    // A player may pass several leagues at once: from 3 to 5 this looks at 4 and 5, and the event
    // of the higher one wins. After a fall the loop does not run, and Opened stays empty.
    for (int league = fromLeague + 1; league <= toLeague; ++league)
        if (const LeagueEvent* event = LeagueEvent::OpeningIn(league))
            Opened = LanguageManager::GetValue(event->message);
}

void Leaderboard_MyRankModel::OnTapNext() {
    PageMgr::ShowPopPage<PopPage_LeagueChestInfo>(MedalRecordMgr::Inst()->GetMilitaryRank() + 1);
}

void Leaderboard_MyRank::OnCreate() {
    for (int rank = Leagues().MaxRank(); rank >= 1; --rank)
        StandardModel()->MyRankItemList.AddNew()->SetUp(rank);
}

void Leaderboard_MyRank::OnBringIn() {
    Listen(MessengerName::MSG_UserProfileUpdate, &Leaderboard_MyRank::OnProfileUpdate);
    Refresh();
}

/// In a new season the player has other medals.
void Leaderboard_MyRank::OnProfileUpdate() {
    if (StandardModel()->Season == SeasonRecordMgr::Inst()->SeasonTitle()) return;
    // The change of league in the parameters belongs to the season before, and Refresh would show
    // it again.
    Param.Clear();
    Refresh();
}

void Leaderboard_MyRank::Refresh() {
    StandardModel()->Refresh();
    const auto told = Param.As<Params>();
    // A fromLeague of 0 means that there is no change to tell. This has to come after the model's
    // Refresh, which empties the fields that ShowChange fills.
    if (told.fromLeague > 0) StandardModel()->ShowChange(told.fromLeague, told.toLeague);
    const auto& leagues = StandardModel()->MyRankItemList;
    for (int i = 0; i < leagues.ItemsCount(); ++i)
        if (leagues.GetItem(i)->Refresh()) StartRoutine(Move(i, StandardModel()->IsPromoted));
}

Routine Leaderboard_MyRank::Move(int index, bool celebrates) {
    co_await EndOfFrame();
    // The same index serves for the list and for the children of the content, so both must keep
    // the same order.
    const auto* row = scrollRect->content->Object()->Child(index)->Get<Rectangle>();
    ScrollRectExtend::Move2TargetPosition(scrollRect, row, ScrollTime, {}, Ease::Linear);
    // The highlight begins only once Level3 is no longer loaded, so that its five seconds do not
    // run out before that.
    if (!celebrates) co_return;
    while (Scenes::IsLoaded("Level3")) co_await EndOfFrame();
    const Ref<MyRankItem> league = StandardModel()->MyRankItemList.GetItem(index);
    league->AnimEnable = true;
    co_await Seconds(HighlightTime);
    league->AnimEnable = false;
}
