/*
 * Shows the map's canvas for as long as the page is up, and copies the player's values into the
 * bound properties.
 */
#include "game/basemap/MapUIPage.h"

#include "game/audio/BGMController.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/player/UserProfile.h"
#include "game/ui/pages/PageMgr.h"

void MapUIPage::OnBringIn() {
    if (PageMgr::MapCanvas()) PageMgr::MapCanvas()->SetActive(true);
    RefreshProfile();
    // The message only reports later updates, so the values were filled once just before.
    Listen(MessengerName::MSG_UserProfileUpdate, &MapUIPage::RefreshProfile);
}

void MapUIPage::OnDismiss() {
    if (PageMgr::MapCanvas()) PageMgr::MapCanvas()->SetActive(false);
}

void MapUIPage::RefreshProfile() {
    const UserProfile& player = *UserProfile::Inst();
    UserAlias = player.UserAlias;
    Level = player.Level();
    ExpProgress = player.ExpProgress;
    Gold = player.Gold();
    Diamond = player.Diamond();
}

// Hides this page first, then announces the closing, restores the menu's volume and opens the main
// page.
void MapUIPage::ClickBack() {
    Hide();
    Messenger::Broadcast(MessengerName::MSG_CloseMapDialogMsg, false);
    if (BGMController::Exist()) BGMController::Inst()->RecoverMainMenuVolume();
    PageMgr::ShowBasePage("MainPage");
}
