/*
 * Fills one row of the league list: SetUp writes what is fixed for a league, and Refresh what
 * depends on the player, so that the page can call Refresh again without building the row anew.
 */
#include "game/league/pages/MyRankItem.h"

#include "game/common/LanguageManager.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/RankEtcCfgData.h"
#include "game/display/LocalizeUtils.h"
#include "game/display/UIDataUtils.h"
#include "game/league/LeagueEvent.h"
#include "game/league/MedalRecordMgr.h"
#include "game/league/pages/PopPage_LeagueChestInfo.h"
#include "game/ui/pages/PageMgr.h"

void MyRankItem::SetUp(int rank) {
    const RankEtcCfgItem& league = CfgDataCollection::GetRankEtcCfgData().GetRankEtcCfgItem(rank);
    Rank = rank;
    LeagueRank = LanguageManager::GetValue("RankLevel", rank);
    LeagueName = LocalizeUtils::GetMilitaryRank(rank);
    MedalValue = league.minMedal;
    // This is the same upper limit of 4000 in all rows, whatever the league needs.
    ResetMedal = SeasonRecord::RestMedalValue;
    RankIcon = UIDataUtils::GetRankSprite(rank);
    WinGold = league.Rwd_win;
    const LeagueEvent* event = LeagueEvent::OpeningIn(rank);
    OpensIcon = event ? event->icon : "";
    // Refresh compares Rank with the player's league, so Rank must be set by now.
    Refresh();
}

bool MyRankItem::Refresh() {
    // Ends a highlight left from before; Leaderboard_MyRank::Move turns it on again after a
    // promotion.
    AnimEnable = false;
    Myself = Rank == MedalRecordMgr::Inst()->GetMilitaryRank();
    return Myself;
}

void MyRankItem::Click() { PageMgr::ShowPopPage<PopPage_LeagueChestInfo>(Rank.Value); }
