#include "game/social/pages/profile/PopPage_Profile.h"

#include "game/basemap/view/UGUIMapController.h"
#include "game/common/LanguageManager.h"
#include "game/player/PlayerProfile.h"

void PopPage_Profile::OnCreate() {
    CloseVisible = true;
    SetTapPages("Profile_Person", "Profile_Friends", nullptr);
    BtnText1 = LanguageManager::GetValue("Profile_Title");
    BtnText2 = LanguageManager::GetValue("Friends_Title");
}

void PopPage_Profile::OnBringIn() {
    UGUIMapController::IgnoreFinger(this);
    OnTapBtn(0);
}

/// The first tab is the player's own, also after a look at a friend: an open page keeps what it was told.
void PopPage_Profile::OnTapBtn(int index) {
    if (index != 0) return PopTabsPage::OnTapBtn(index);
    ShowTabPage("Profile_Person", {{"PlayerProfile", engine::Ref<PlayerProfile>()}});
}
