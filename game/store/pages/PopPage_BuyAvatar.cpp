/*
 * Shows the price of an avatar and sells it. Refresh runs at opening and again on each profile
 * update, so MoneyEnough keeps up with the player's money. A tap hands the price and two callbacks
 * to PurchaseWorkflow, and OnPaid then records the purchase.
 */
#include "game/store/pages/PopPage_BuyAvatar.h"

#include "game/analytics/GameAnalysis.h"
#include "game/common/LanguageManager.h"
#include "game/common/MessengerName.h"
#include "game/config/CfgDataCollection.h"
#include "game/display/UIDataUtils.h"
#include "game/player/ProfileMgr.h"
#include "game/social/AvatarCfgData.h"
#include "game/social/AvatarProfile.h"
#include "game/store/CostHelper.h"
#include "game/store/pages/PurchaseWorkflow.h"
#include "game/ui/pages/PageMgr.h"

void PopPage_BuyAvatar::OnCreate() { Title = LanguageManager::GetValue("BuyAvatar"); }

void PopPage_BuyAvatar::OnBringIn() {
    Listen(MessengerName::MSG_UserProfileUpdate, &PopPage_BuyAvatar::Refresh);
    Refresh();
}

void PopPage_BuyAvatar::Refresh() {
    // Read from the parameters again each time, so the same method serves the opening and the
    // updates.
    avatarId = Param.As<Params>().id;
    price = CfgDataCollection::GetAvatarCfgData().GetPrice(avatarId);
    Icon = UIDataUtils::GetAvatarSprite(avatarId);
    CostIcon = UIDataUtils::GetCostSprite(price.costType);
    CostVal = price.costValue;
    MoneyEnough = CostHelper::IsMoneyEnough(price);
}

void PopPage_BuyAvatar::OnTapPurchase() {
    if (!IsFinishedBringIn()) return;  // the player has already bought it
    PurchaseWorkflow::Inst()->StartPurchase(price, {this, &PopPage_BuyAvatar::OnPaid},
                                            {this, &PopPage_BuyAvatar::OnDiamondNotEnough});
    // The page hides without waiting for the payment, so OnPaid relies only on the stored id and
    // price.
    Hide();
}

void PopPage_BuyAvatar::OnPaid() {
    ProfileMgr::AvatarProfile().PurchaseAvatar(avatarId);
    GA::GameAnalysis::GA_PurchaseAvatar(price, avatarId);
}

/// The page that leads to the store stands alone then.
void PopPage_BuyAvatar::OnDiamondNotEnough() { PageMgr::Hide("PopPage_Profile"); }
