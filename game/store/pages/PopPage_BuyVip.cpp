/*
 * Sells a stretch of VIP time and shows how much of it the player has left. Refresh fills in the
 * offer at opening and on each profile update, while a routine renews the remaining time every
 * second. The offer is looked up by vipId whenever it is needed, and no pointer to it is kept.
 */
#include "game/store/pages/PopPage_BuyVip.h"

#include "engine/data/Format.h"
#include "game/analytics/GameAnalysis.h"
#include "game/common/LanguageManager.h"
#include "game/common/MessengerName.h"
#include "game/config/CfgDataCollection.h"
#include "game/display/UIDataUtils.h"
#include "game/player/ProfileMgr.h"
#include "game/store/CostHelper.h"
#include "game/store/VipCfgData.h"
#include "game/store/VipProfile.h"
#include "game/store/pages/PurchaseWorkflow.h"

using namespace engine;

Text PopPage_BuyVip::DescribeLength(const VipCfgInfo& offer) {
    // A day has 86400 seconds, and the division drops the rest: 604800 gives 7, 100000 gives 1.
    // The word goes by the id and not by the number, so ids below 2 have to belong to offers of a
    // single day.
    return Format("{0}", offer.sustain / 86400) + LanguageManager::GetLanguageSpace() +
           LanguageManager::GetValue(offer.id < 2 ? "DAY" : "DAYS");
}

void PopPage_BuyVip::OnCreate() { Title = LanguageManager::GetValue("PurchaseVIP"); }

void PopPage_BuyVip::OnBringIn() {
    Listen(MessengerName::MSG_UserProfileUpdate, &PopPage_BuyVip::Refresh);
    Refresh();
    StartRoutine(CountDown());
}

void PopPage_BuyVip::Refresh() {
    vipId = Param.As<Params>().id;
    const VipCfgInfo* offer = Offer();
    // An unknown id leaves the page's texts as they were; OnTapBuy then does nothing either.
    if (!offer) return;
    Icon = UIDataUtils::GetVipIcon(vipId);
    Day = DescribeLength(*offer);
    CostIcon = UIDataUtils::GetCostSprite(offer->price.costType);
    CostVal = offer->price.costValue;
    MoneyEnough = CostHelper::IsMoneyEnough(offer->price);
    RefreshPerSec();
}

const VipCfgInfo* PopPage_BuyVip::Offer() const {
    return CfgDataCollection::GetVipCfgData().GetVipCfgInfo(vipId);
}

void PopPage_BuyVip::RefreshPerSec() {
    // Exactly 0 left already counts as expired.
    InEffect = ProfileMgr::VipProfile().GetLeftTime() > 0;
    LeftTime = ProfileMgr::VipProfile().GetLeftTimeStr();
}

Routine PopPage_BuyVip::CountDown() {
    // Has no end of its own, so it runs for as long as the page keeps its routines. It counts real
    // seconds.
    for (;;) {
        RefreshPerSec();
        co_await RealSeconds(1);
    }
}

void PopPage_BuyVip::OnTapBuy() {
    const VipCfgInfo* offer = Offer();
    if (!offer || !IsFinishedBringIn()) return;  // the player has already bought it
    // The page stays open during the payment, and OnPaid closes it. If the player doesn't pay, he
    // is still on the page.
    PurchaseWorkflow::Inst()->StartPurchase(offer->price, {this, &PopPage_BuyVip::OnPaid});
}

void PopPage_BuyVip::OnPaid() {
    ProfileMgr::VipProfile().PurchaseVip(vipId);
    Hide();
    // Looks the offer up again by vipId, which must still name the offer that was paid for.
    GA::GameAnalysis::GA_PurchaseVip(Offer()->price, vipId);
}
