/*
 * Shows the current offer for one weapon and carries out its purchase. Refresh fills the page and
 * keeps the offer in _offer. A tap on purchase starts the payment on the condition that the offer
 * is still as good as that one, and OnPaid then adds the shots. While the page is open it holds
 * back the icon animation of the list below, through a flag in StatusManager.
 */
#include "game/weapons/pages/PopPage_BuyWeapon.h"

#include "game/analytics/GameAnalysis.h"
#include "game/audio/UnitsAudioHelper.h"
#include "game/common/LanguageManager.h"
#include "game/common/MessengerName.h"
#include "game/display/LocalizeUtils.h"
#include "game/display/UIDataUtils.h"
#include "game/store/CostHelper.h"
#include "game/store/pages/PurchaseWorkflow.h"
#include "game/ui/widgets/StatusManager.h"
#include "game/weapons/WeaponDiscountRecordMgr.h"
#include "game/weapons/WeaponPriceMgr.h"
#include "game/weapons/WeaponRecordHelper.h"
#include "game/weapons/pages/UGUIWeaponItemModel.h"

using namespace engine;

void PopPage_BuyWeapon::OnBringIn() {
    // The page below plays the animation for a new weapon when it is visible again.
    StatusManager::Inst()->CanPlaySwitchWeaponTween = false;
    weaponCode = Param.As<Params>().weaponCode;
    _count.Show(CurrentAmount, WeaponRecordHelper::GetAmountLeft(weaponCode));
    Refresh();
    Listen(MessengerName::MSG_UserProfileUpdate, &PopPage_BuyWeapon::Refresh);
}

// Leaves CurrentAmount alone, because _count drives that number and a profile update in the middle
// of a count would disturb it. Without a price the page stays as it is.
void PopPage_BuyWeapon::Refresh() {
    const WeaponPrice* price =
        weaponCode.IsEmpty() ? nullptr : WeaponPriceMgr::Inst()->GetWeaponPrice(weaponCode);
    if (!price) return;
    _offer = price->Now();
    IsDiscount = WeaponDiscountRecordMgr::Inst()->IsDiscountWeapon(weaponCode) != nullptr;
    Title = LocalizeUtils::GetWeaponName(weaponCode);
    Icon = UIDataUtils::GetWeaponSprite(weaponCode);
    Attr = UGUIWeaponItemModel::DescribeEffect(weaponCode);
    ActiveTag =
        WeaponRecordHelper::IsWeaponActive(weaponCode) ? LanguageManager::GetValue("WeaponActive") : "";
    // An amount of 1200 gives "+1,200 " and then the word for ammunition.
    PurchaseAmount = Format("+{0:N0} ", _offer.amount) + LanguageManager::GetValue("AMMO");
    CostVal = _offer.cost.costValue;
    CostIcon = UIDataUtils::GetCostSprite(_offer.cost.costType);
    MoneyEnough = CostHelper::IsMoneyEnough(_offer.cost);
}

void PopPage_BuyWeapon::OnTapPurchase() {
    const WeaponPrice* price =
        weaponCode.IsEmpty() ? nullptr : WeaponPriceMgr::Inst()->GetWeaponPrice(weaponCode);
    // Looks at the price afresh, since it may have changed after the last Refresh. A free weapon
    // has nothing to buy.
    if (!price || price->IsFree()) return;
    // Captures copies, so the comparison stays with the offer the player tapped on even if Refresh
    // replaces _offer during the payment.
    const auto isOffered = [code = weaponCode, read = _offer] {
        return WeaponPriceMgr::Inst()->GetWeaponPrice(code)->Now().IsAsGoodAs(read);
    };
    PurchaseWorkflow::Inst()->StartPurchaseWhile(isOffered, price->Now().cost,
                                                 {this, &PopPage_BuyWeapon::OnPaid});
}

// Looks up the discount once and uses it for both the reported price and the purchase, so the two
// agree. The price is stored before the purchase, which may change the discount's record.
void PopPage_BuyWeapon::OnPaid() {
    const WeaponDiscountInfo* offer = WeaponDiscountRecordMgr::Inst()->IsDiscountWeapon(weaponCode);
    const Cost price = WeaponPriceMgr::Inst()->GetWeaponPrice(weaponCode)->With(offer).cost;
    WeaponRecordHelper::PurchaseWeapon(weaponCode, offer);
    UnitsAudioHelper::PlayeUIClip("CollectResPart");
    burst->Play();
    // Must follow PurchaseWeapon, so that the count runs to the new stock.
    _count.Start(this, CurrentAmount, WeaponRecordHelper::GetAmountLeft(weaponCode), 0.6f);
    Refresh();
    GA::GameAnalysis::GA_PurchaseWeapon(price, weaponCode);
}

// The list page answers this message by playing its animation, but only if OnDismiss has set the
// flag again. So hiding comes first.
void PopPage_BuyWeapon::OnTapClose() {
    Hide();
    Messenger::Broadcast(MessengerName::MSG_WeaponConfirmPageFinishDismiss);
}

void PopPage_BuyWeapon::OnDismiss() {
    StatusManager::Inst()->CanPlaySwitchWeaponTween = true;
    Param.Clear();
}
