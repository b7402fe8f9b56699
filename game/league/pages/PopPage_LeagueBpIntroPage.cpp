/*
 * Fills the list of leagues once, two to a row, when the page is created.
 */
#include "game/league/pages/PopPage_LeagueBpIntroPage.h"

#include "game/common/LanguageManager.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/RankEtcCfgData.h"
#include "game/display/UIDataUtils.h"

using namespace engine;

void PopPage_LeagueBpIntroPage::OnCreate() {
    StandardModel()->Title = LanguageManager::GetValue("LeagueBpIntroTitle");
    StandardModel()->SubTitle = LanguageManager::GetValue("RankTitle");
    const Color odd = UIDataUtils::ConvertColor(182, 192, 217, 255),
                even = UIDataUtils::ConvertColor(182, 192, 217, 110);
    const int last = CfgDataCollection::GetRankEtcCfgData().MaxRank();
    // With 6 leagues the rows are 1/2, 3/4 and 5/6.
    for (int league = 1; league <= last; league += 2) {
        BpIntroItem& row = *StandardModel()->BpIntroItemList.AddNew();
        row.Name = LanguageManager::GetValue(Format("Rank_{0}/{1}", league, league + 1));
        // The first league of a row is 1, 3, 5, 7 and so on, so the remainder by 4 alternates
        // between 1 and 3, and the colours alternate with it.
        row.BKGColor = league % 4 == 1 ? odd : even;
        row.Icon1 = UIDataUtils::GetRankSprite(league);
        row.Icon2 = UIDataUtils::GetRankSprite(league + 1);
        // If the number of leagues is odd, the last one has no partner, and its row is set
        // inactive.
        row.Active = league < last;
    }
}
