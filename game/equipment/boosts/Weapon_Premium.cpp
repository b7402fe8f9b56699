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
    int count = 0;
    for (const PremiumType type : PremiumDataMgr::DisplayPremiums())
        if (const Premium* offer = PremiumDataMgr::Inst()->GetPremium(type))
            UIBinding::UIBindingHelper::GetItem(count++, PremiumList)->Show(*offer);
    PremiumList.KeepFirst(count);
}

void Weapon_Premium::ShowModules() {
    using enum CostType;
    int count = 0;
    for (const CostType type : {P1, P2, P3, P4, P5, P6})
        if (const int owned = CostHelper::GetOwnVal(type); owned > 0)
            UIBinding::UIBindingHelper::GetItem(count++, OwnList)->ShowOwned(type, owned);
    OwnList.KeepFirst(count);
    HasModules = count > 0;
}

Routine Weapon_Premium::CountDown() {
    while (true) {
        RefreshPerSec();
        co_await RealSeconds(1);
    }
}

void Weapon_Premium::RefreshPerSec() {
    for (int i = 0; i < PremiumList.Count(); ++i)
        if (PremiumList.GetItem(i)->RefreshTime()) Messenger::Broadcast(MessengerName::MSG_PremiumUpdate);
}
