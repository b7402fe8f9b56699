/*
 * Copies the player's profile into the page's properties when it comes in, and again whenever an
 * update of the profile is announced.
 */
#include "game/hangar/MainPage.h"

#include "game/common/MessengerName.h"
#include "game/player/UserProfile.h"

void MainPage::OnBringIn() {
    RefreshProfile();
    Listen(MessengerName::MSG_UserProfileUpdate, &MainPage::RefreshProfile);
}

void MainPage::RefreshProfile() {
    const UserProfile& player = *UserProfile::Inst();
    UserAlias = player.UserAlias;
    Level = player.Level();
    ExpProgress = player.ExpProgress;
    Gold = player.Gold();
    Diamond = player.Diamond();
}
