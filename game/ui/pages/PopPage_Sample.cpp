/*
 * Lets the player hire pilots for gold. Bringing the page in fills the rows from the "names"
 * parameter, reads the gold and starts listening for profile updates. Hiring broadcasts such an
 * update, and that is how the shown gold follows; dismissal ends the listening.
 */
#include "game/ui/pages/PopPage_Sample.h"

#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/player/UserProfile.h"
#include "game/settings/LanguageManager.h"

using namespace engine;

void PopPage_SampleItem::Click() {
    UserProfile& player = *UserProfile::Inst();
    // Gold equal to the price is enough.
    if (IsHired || player.Gold() < Price) return;
    player.SetGold(player.Gold() - Price);
    IsHired = true;
    // Sent last, so that listeners read the reduced gold.
    Messenger::Broadcast(MessengerName::MSG_UserProfileUpdate);
}

void PopPage_SampleModel::OnCreated() { Title = LanguageManager::GetValue("HirePilots"); }

void PopPage_SampleModel::Fill(const std::vector<Text>& names) {
    for (int i = 0; i < static_cast<int>(names.size()); ++i) {
        auto* pilot = UIBinding::UIBindingHelper::GetItem(i, Pilots);
        pilot->Name = names[i];
        // The rows cost 500, 1000, 1500 and so on.
        pilot->Price = 500 * (i + 1);
        pilot->IsHired = false;
    }
    Pilots.KeepFirst(static_cast<int>(names.size()));
}

void PopPage_SampleModel::Refresh() { Gold = UserProfile::Inst()->Gold(); }

void PopPage_SampleModel::ClickHireAll() {
    // Goes from the cheapest up, and Click checks the gold anew: of 1200, the first pilot leaves
    // 700, too little for the second at 1000.
    for (int i = 0; i < Pilots.ItemsCount(); ++i) Pilots.GetItem(i)->Click();
}

void PopPage_Sample::OnBringIn() {
    StandardModel()->Fill(Param.TryGet<std::vector<Text>>("names"));
    StandardModel()->Refresh();
    Messenger::AddListener(MessengerName::MSG_UserProfileUpdate, StandardModel(),
                           &PopPage_SampleModel::Refresh);
}

void PopPage_Sample::OnDismiss() {
    Messenger::RemoveListener(MessengerName::MSG_UserProfileUpdate, StandardModel(),
                              &PopPage_SampleModel::Refresh);
}
