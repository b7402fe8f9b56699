/*
 * Shows a player's lasting medals and his best season, with the league that belongs to it.
 */
#include "game/social/pages/profile/Person_Medal.h"

#include "game/common/LanguageManager.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/RankEtcCfgData.h"
#include "game/display/LocalizeUtils.h"
#include "game/display/UIDataUtils.h"
#include "game/player/LocalUserProfile.h"
#include "game/player/UserProfile.h"
#include "game/ui/pages/PageMgr.h"
#include "game/ui/pages/PopPage_LongInfo.h"

void Person_Medal::OnRefresh() {
    const PlayerProfile& player = *Param.As<Params>().profile;
    // Only a look at one's own profile clears this local flag; opening another player's page
    // leaves it as it was.
    if (UserProfile::Inst()->IsMe(player.id)) LocalUserProfile::Inst()->SetGeneralMedalOpen(false);
    GeneralMedal = player.GeneralMedal;
    BestMedal = player.BestSeasonMedal;
    // The league is worked out from the best season's medals, so icon and name fit BestMedal and
    // not the present season.
    const int league = CfgDataCollection::GetRankEtcCfgData().GetRank(player.BestSeasonMedal);
    BestLeagueIcon = UIDataUtils::GetRankSprite(league);
    BestLeagueName = LocalizeUtils::GetMilitaryRank(league);
}

void Person_Medal::OnTapInfo() {
    PageMgr::ShowPopPage<PopPage_LongInfo>(LanguageManager::GetValue("GeneralMedal"),
                                           LanguageManager::GetValue("SeasonInfo"));
}
