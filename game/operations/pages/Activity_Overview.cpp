/*
 * Fills the festival's overview from a single tag, which picks the texts, pictures and colors, all
 * when the page comes in.
 */
#include "game/operations/pages/Activity_Overview.h"

#include "game/common/LanguageManager.h"
#include "game/display/UIDataUtils.h"
#include "game/operations/ActivityManager.h"
#include "game/operations/FestivalColorSchemeMgr.h"

void Activity_Overview::OnBringIn() {
    const engine::Text& tag = ActivityManager::Inst()->GetActivityTag(ActivityType::Overview);
    Time = ActivityManager::Inst()->GetActivityTime(ActivityType::Overview);
    // The tag completes each key: a tag "Spring" would ask for "ActHead_Spring", so a new festival
    // needs entries under its tag for all four titles.
    SubTitle1 = LanguageManager::GetValue("ActHead_" + tag);
    SubTitle2 = LanguageManager::GetValue("ActSubHead1_" + tag);
    SubTitle3 = LanguageManager::GetValue("ActSubHead2_" + tag);
    SubTitle4 = LanguageManager::GetValue("ActSubHead3_" + tag);
    Icon = "ActBanner_" + tag;
    SubIcon = UIDataUtils::GetFestivalGiftBagBannerIcon(tag);
    const FestivalColorSchemeMgr& colors = *FestivalColorSchemeMgr::Inst();
    HeadColor = colors.GetTitleColorScheme(tag).baseColor;
    // The outline is a component rather than a bound property, so it is set directly.
    headOutline->SetoutlineEffectColor(colors.GetTitleColorScheme(tag).outlineColor);
    MessageColor = colors.GetMsgColorScheme(tag).baseColor;
}
