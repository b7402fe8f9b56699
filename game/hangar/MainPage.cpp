#include "game/hangar/MainPage.h"

#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/player/UserProfile.h"

void MainPage::OnBringIn() {
    RefreshProfile();
    Messenger::AddListener(MessengerName::MSG_UserProfileUpdate, this, &MainPage::RefreshProfile);
}

void MainPage::OnDismiss() {
    Messenger::RemoveListener(MessengerName::MSG_UserProfileUpdate, this, &MainPage::RefreshProfile);
}

void MainPage::RefreshProfile() {
    const UserProfile& player = *UserProfile::Inst();
    UserAlias = player.UserAlias;
    Level = player.Level();
    ExpProgress = player.ExpProgress;
    Gold = player.Gold();
    Diamond = player.Diamond();
}
