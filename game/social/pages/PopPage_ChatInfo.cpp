/*
 * Chooses the popup's single tab and its caption from the parameter: a nonzero TeamId opens the
 * team page, 0 the player's.
 */
#include "game/social/pages/PopPage_ChatInfo.h"

#include "game/common/LanguageManager.h"

void PopPage_ChatInfo::OnRefresh() {
    const bool isTeam = Param.As<Params>().TeamId != 0;
    SetTapPages(isTeam ? "Team_OtherTeamInfo" : "Profile_Person", nullptr, nullptr);
    BtnText1 = LanguageManager::GetValue(isTeam ? "Team_Title" : "Profile_Title");
}

void PopPage_ChatInfo::OnDismiss() {
    PopTabsPage::OnDismiss();
    Param.Clear();
}
