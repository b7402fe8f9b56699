/*
 * Shows the player's gold and diamonds directly when the bar is enabled, then lets both numbers
 * run to the new amounts for 0.6 seconds at each profile update.
 */
#include "game/hangar/pages/MoneyBar.h"

#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/player/UserProfile.h"

using namespace engine;

void MoneyBar::OnEnabled() {
    _goldCount.Show(Gold, UserProfile::Inst()->Gold());
    _diamondCount.Show(Diamond, UserProfile::Inst()->Diamond());
    Listen(MessengerName::MSG_UserProfileUpdate, &MoneyBar::Refresh);
}

void MoneyBar::Refresh() {
    _goldCount.Start(this, Gold, UserProfile::Inst()->Gold(), 0.6f);
    _diamondCount.Start(this, Diamond, UserProfile::Inst()->Diamond(), 0.6f);
}
