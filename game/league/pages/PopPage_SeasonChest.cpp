/*
 * Shows the result of the season whose chest is due, as MedalRecordMgr names it, and starts the
 * opening of that chest on a tap.
 */
#include "game/league/pages/PopPage_SeasonChest.h"

#include "game/chests/ChestWorkflows.h"
#include "game/common/LanguageManager.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/RankEtcCfgData.h"
#include "game/display/LocalizeUtils.h"
#include "game/display/UIDataUtils.h"
#include "game/league/MedalRecordMgr.h"
#include "game/player/net/Client.h"

void PopPage_SeasonChest::OnBringIn() {
    const MedalRecordMgr& medals = *MedalRecordMgr::Inst();
    const SeasonRecord& season = medals.GetChestSeason();
    // The league follows from the medals in T and not from the most that he had, so BestMedal may
    // lie above the range of the league shown.
    const int league = CfgDataCollection::GetRankEtcCfgData().GetRank(season.T);
    LeagueName = LocalizeUtils::GetMilitaryRank(league);
    LeagueIcon = UIDataUtils::GetRankSprite(league);
    LeagueLevelName = LanguageManager::GetValue("RankLevel", league);
    BestMedal = season.max;
    // This comes from the running season, unlike the values above.
    ResetMedal = medals.GetCurrentSeasonMedal();
}

void PopPage_SeasonChest::OnTapReceive() {
    // The chest is opened only while a reward is still due, so a tap without one just closes the
    // page.
    if (MedalRecordMgr::Inst()->HasChestRewardInLastSeason())
        ChestWorkflows::Workflow_OpenChestReward([] { return SeasonRecord::SeasonChestId; },
                                                 [] { Client::Request("ReceiveTeamSeasonChest"); });
    Hide();
}
