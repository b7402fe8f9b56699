#include "game/hangar/MainPage.h"

#include "game/common/Messenger.h"
#include "game/player/UserProfile.h"

void MainPage::OnBringIn() {
    RefreshProfile();
    Messenger::AddListener("UserProfileUpdate", this, &MainPage::RefreshProfile);
}

void MainPage::OnDismiss() {
    Messenger::RemoveListener("UserProfileUpdate", this, &MainPage::RefreshProfile);
}

void MainPage::RefreshProfile() {
    const UserProfile& player = *UserProfile::Inst();
    UserAlias = player.UserAlias;
    Level = player.Level();
    ExpProgress = player.ExpProgress;
    Gold = player.Gold();
    Diamond = player.Diamond();
}
