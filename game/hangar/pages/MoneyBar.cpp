#include "game/hangar/pages/MoneyBar.h"

#include "engine/tween/Tween.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/player/UserProfile.h"

using namespace engine;

void MoneyBar::OnEnabled() {
    Gold = UserProfile::Inst()->Gold();
    Diamond = UserProfile::Inst()->Diamond();
    Listen(MessengerName::MSG_UserProfileUpdate, &MoneyBar::Refresh);
}

void MoneyBar::Refresh() {
    const auto count = [this](UIBinding::IntProperty& shown, int owned) {
        if (shown != owned)
            Tween::Between(
                this, shown.Value, owned, [&shown](int now) { shown = now; }, 0.6f);
    };
    count(Gold, UserProfile::Inst()->Gold());
    count(Diamond, UserProfile::Inst()->Diamond());
}
