/*
 * Chooses the tabs and captions of the team popup by whether the player is in a team. Both profile
 * messages lead to OnMembershipChanged, which sets the tabs anew and opens the first one if no
 * page is left open.
 */
#include "game/social/pages/PopPage_Team.h"

#include "game/common/LanguageManager.h"
#include "game/common/MessengerName.h"
#include "game/player/UserProfile.h"
#include "game/social/pages/Team_TeamInfo.h"
#include "game/ui/pages/PageMgr.h"

void PopPage_Team::Refresh() {
    if (UserProfile::Inst()->InTeam()) {
        SetTapPages("Team_MyTeamInfo", "Team_Chest", "Team_Search");
        BtnText1 = LanguageManager::GetValue("Team_Title");
        BtnText2 = LanguageManager::GetValue("TeamBounds_Title");
        BtnText3 = LanguageManager::GetValue("SearchTeam_Title");
    } else {
        SetTapPages("Team_Search", "Team_Create", nullptr);
        BtnText1 = LanguageManager::GetValue("SearchTeam_Title");
        BtnText2 = LanguageManager::GetValue("CreateTeam_Title");
        // Without a team there are only two tabs, so the third caption is emptied as well.
        BtnText3 = nullptr;
    }
}

void PopPage_Team::OnTapBtn(int index) {
    const UserProfile& player = *UserProfile::Inst();
    // Only the first tab of a team member needs a parameter, the id of his own team. The base
    // class opens all others.
    if (index != 0 || !player.InTeam()) return PopTabsPage::OnTapBtn(index);
    ShowTabPage("Team_MyTeamInfo", PageMgr::ParamOf<Team_TeamInfo>(player.TeamId));
}

void PopPage_Team::OnBringIn() {
    Listen(MessengerName::MSG_UserProfileUpdate, &PopPage_Team::OnMembershipChanged);
    Listen(MessengerName::MSG_TeamProfileUpdate, &PopPage_Team::OnMembershipChanged);
}

/// Who is let into a team or thrown out has other tabs, so that the open one is gone.
void PopPage_Team::OnMembershipChanged() {
    Refresh();
    // A page that is still open stays, so an ordinary profile update does not throw the player
    // back to the first tab.
    if (!CurrentShownTabPage()) OnTapBtn(0);
}
