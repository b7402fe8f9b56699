/*
 * Turns a weapon's code into the texts and flags of its card on the weapon page. BindWeapon sets
 * what stays the same for the weapon, then calls the two refresh methods, which can be repeated
 * whenever offers, stocks or the chosen weapon change. ShowPrice ends each dynamic refresh and
 * fills in either a price or a note about the market. Taps open the purchase page or switch the
 * weapon, and the card changes with the next refresh.
 */
#include "game/weapons/pages/UGUIWeaponItemModel.h"

#include "engine/data/Texts.h"
#include "game/common/LanguageManager.h"
#include "game/config/PlaneAttrMgr.h"
#include "game/display/LocalizeUtils.h"
#include "game/display/UIDataUtils.h"
#include "game/hangar/PlaneAttrCalc.h"
#include "game/store/CostHelper.h"
#include "game/store/MarketRecordMgr.h"
#include "game/ui/pages/PageMgr.h"
#include "game/weapons/WeaponDiscountRecordMgr.h"
#include "game/weapons/WeaponPriceMgr.h"
#include "game/weapons/WeaponPropertyMgr.h"
#include "game/weapons/WeaponRecordHelper.h"
#include "game/weapons/pages/PopPage_BuyWeapon.h"

using namespace engine;

namespace {

/// The text on the badge of an offer.
Text BadgeOf(const WeaponDiscountInfo& offer) {
    // Keeps at most two decimals, so 0.5 stays "0.5" and 60 becomes "60". For t1 this text is
    // itself the key of a translation; other types show it as an added amount, such as "+60" on a
    // second line.
    const Text value = Format("{0:0.##}", offer.display);
    if (offer.discountType == WeaponDiscountType::t1) return LanguageManager::GetValue(value);
    return LanguageManager::GetValue("AMMO") + "\n+" + value;
}

}  // namespace

// The order matters: IsForSale is worked out from IsFree and IsMarket, and RefreshDynamic reads
// IsFree and IsForSale. A weapon without a price is neither free nor for sale.
void UGUIWeaponItemModel::BindWeapon(const Text& weaponCode) {
    _weaponCode = weaponCode;
    const WeaponProperty* weapon = WeaponPropertyMgr::Inst()->GetWeaponProperty(weaponCode);
    const WeaponPrice* price = WeaponPriceMgr::Inst()->GetWeaponPrice(weaponCode);
    WeaponName = LocalizeUtils::GetWeaponName(weaponCode);
    Icon = UIDataUtils::GetWeaponSprite(weaponCode);
    // Undoes the scale that the list's animation may have left on the icon.
    IconScale = Vector3::One;
    IsMarket = weapon && weapon->IsOnlyOnMarket();
    IsFree = price && price->IsFree();
    IsForSale = price && !IsFree && !IsMarket;
    Effect = DescribeEffect(weaponCode);
    RefreshDiscountInfo();
    RefreshDynamic();
}

// A weapon's values are additions to the plane's basic attributes. With a basic value of 100 and a
// weapon value of 25 the line shows 125, but for a free weapon it shows 100.
Text UGUIWeaponItemModel::DescribeEffect(const Text& weaponCode) {
    const WeaponPrice* price = WeaponPriceMgr::Inst()->GetWeaponPrice(weaponCode);
    const bool isFree = price && price->IsFree();
    Text effect = "";
    for (const auto& [type, value] : WeaponPropertyMgr::Inst()->GetWeaponPropertyShow(weaponCode)) {
        const auto attribute = PlaneAttrCalc::WeaponPropertyTypeToPlaneAttrType(type);
        const float basic = PlaneAttrMgr::Inst()->GetBasicAttr(attribute);
        // Puts the break between lines, so the text neither starts nor ends with one.
        if (!effect.IsEmpty()) effect += "\n";
        effect += LocalizeUtils::GetWeaponPropertyName(type) + LanguageManager::GetValue(":") +
                  Format("{0:0.##}", isFree ? basic : basic + value);
    }
    return effect;
}

void UGUIWeaponItemModel::RefreshDiscountInfo() {
    const WeaponDiscountInfo* offer = WeaponDiscountRecordMgr::Inst()->IsDiscountWeapon(_weaponCode);
    IsDiscount = offer != nullptr;
    DiscountDisplayValue = offer ? BadgeOf(*offer) : "";
}

// A free weapon counts as having 0 shots, which keeps AmountStatus empty, yet CanTake is true for
// it unless it is already active. Amount and IsActive must be set before CanTake.
void UGUIWeaponItemModel::RefreshDynamic() {
    Amount = IsFree ? 0 : WeaponRecordHelper::GetAmountLeft(_weaponCode);
    IsActive = WeaponRecordHelper::IsWeaponActive(_weaponCode);
    CanTake = !IsActive && (IsFree || Amount > 0);
    AmountStatus = Amount > 0 ? Format("AMMO:{0}", Amount.Value) : "";
    ShowPrice();
}

void UGUIWeaponItemModel::ShowPrice() {
    const WeaponPrice* price = WeaponPriceMgr::Inst()->GetWeaponPrice(_weaponCode);
    // Without a price to show, Tip alone is set, and the cost properties keep their former values.
    if (!price || (!IsForSale && !IsFree)) {
        Tip = LanguageManager::GetValue(MarketWeaponSale() ? "MarketInStock" : "MarketOffStock");
        return;
    }
    const WeaponPrice offer = price->Now();
    CostIcon = UIDataUtils::GetCostSprite(price->cost.costType);
    // The number and the money check both come from the current offer, so a discount counts in
    // both.
    CostValue = Format("{0}", offer.cost.costValue);
    MoneyEnough = CostHelper::IsMoneyEnough(offer.cost);
    Tip = IsFree ? LanguageManager::GetValue("Free")
                 : Format("+ {0:N0} ", offer.amount) + LanguageManager::GetValue("AMMO");
}

// True if the market lists the weapon and its item isn't sold out. A weapon of a kind other than
// cannon is looked up among the missiles.
bool UGUIWeaponItemModel::MarketWeaponSale() const {
    const WeaponProperty* weapon = WeaponPropertyMgr::Inst()->GetWeaponProperty(_weaponCode);
    if (!weapon) return false;
    const auto kind = weapon->WeaponType == WeaponType::Cannon ? SupplyBox_Market_Class::Cannon
                                                               : SupplyBox_Market_Class::Missile;
    const MarketRecItem* offer = MarketRecordMgr::Inst()->GetMarketRecItem(kind, _weaponCode);
    return offer && !offer->OverSale();
}

void UGUIWeaponItemModel::OnTapBuy() { PageMgr::ShowPopPage<PopPage_BuyWeapon>(_weaponCode); }

void UGUIWeaponItemModel::OnTapActiveWeapon() {
    if (!IsActive) WeaponRecordHelper::SwitchWeapon(_weaponCode);
}
