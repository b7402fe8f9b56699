/*
 * Lists the boosts on offer and the modules that the player owns. Both lists are rebuilt when the
 * page opens and whenever the user's profile is updated, while a routine refreshes only the
 * remaining times every second.
 */
#include "game/equipment/boosts/Weapon_Premium.h"

#include "game/common/MessengerName.h"
#include "game/equipment/PremiumDataMgr.h"
#include "game/store/CostHelper.h"

using namespace engine;

void Weapon_Premium::OnBringIn() {
    Refresh();
    Listen(MessengerName::MSG_UserProfileUpdate, &Weapon_Premium::Refresh);
    StartRoutine(CountDown());
}

void Weapon_Premium::Refresh() {
    ShowOffers();
    ShowModules();
}

void Weapon_Premium::ShowOffers() {
    std::vector<Premium> offers;
    // A type without an offer gets no entry, so the list may be shorter than DisplayPremiums.
    for (const PremiumType type : PremiumDataMgr::DisplayPremiums())
        if (const Premium* offer = PremiumDataMgr::Inst()->GetPremium(type)) offers.push_back(*offer);
    PremiumList.Fill(offers, &PremiumModel::Show);
}

void Weapon_Premium::ShowModules() {
    using enum CostType;
    std::vector<CostType> owned{P1, P2, P3, P4, P5, P6};
    // Modules of which the player has none are left out, and HasModules turns false when nothing
    // remains.
    std::erase_if(owned, [](CostType type) { return CostHelper::GetOwnVal(type) <= 0; });
    OwnList.Fill(owned, [](PremiumCostModel& row, CostType type) {
        row.ShowOwned(type, CostHelper::GetOwnVal(type));
    });
    HasModules = !owned.empty();
}

Routine Weapon_Premium::CountDown() {
    while (true) {
        RefreshPerSec();
        co_await RealSeconds(1);
    }
}

void Weapon_Premium::RefreshPerSec() {
    // RefreshTime reports an end only once, so the message goes out once for a boost that runs
    // out, not every second.
    for (int i = 0; i < PremiumList.Count(); ++i)
        if (PremiumList.GetItem(i)->RefreshTime()) Messenger::Broadcast(MessengerName::MSG_PremiumUpdate);
}
