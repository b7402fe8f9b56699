#include "game/social/pages/profile/PopPage_Profile.h"

#include "game/basemap/view/UGUIMapController.h"
#include "game/common/LanguageManager.h"
#include "game/ui/pages/PageMgr.h"

void PopPage_Profile::OnCreate() {
    CloseVisible = true;
    SetTapPages("Profile_Person", "Profile_Friends", nullptr);
    BtnText1 = LanguageManager::GetValue("Profile_Title");
    if (PageMgr::Exists("Profile_Friends")) BtnText2 = LanguageManager::GetValue("Friends_Title");
}

void PopPage_Profile::OnBringIn() {
    UGUIMapController::IgnoreFinger(this);
    OnTapBtn(0);
}
