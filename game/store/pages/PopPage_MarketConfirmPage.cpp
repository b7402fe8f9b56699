/*
 * Shows one offer of the market and sells it, with title, owned amount and hints chosen by the
 * class of the offer. RefreshPage does all the drawing, both for the item the page was opened with
 * and for its newer state after a market refresh. The purchase runs through MarketSale, which gets
 * OnPaid as its callback. OnPaid relies on Name, IsAttrType and the copy of the offer that the
 * last RefreshPage left behind.
 */
#include "game/store/pages/PopPage_MarketConfirmPage.h"

#include "game/analytics/GameAnalysis.h"
#include "game/chests/BattleChestProfile.h"
#include "game/common/LanguageManager.h"
#include "game/common/MessengerName.h"
#include "game/display/UIDataUtils.h"
#include "game/player/ProfileMgr.h"
#include "game/store/CostHelper.h"
#include "game/store/MarketRecordMgr.h"
#include "game/store/pages/MarketGoods.h"
#include "game/store/pages/MarketSale.h"
#include "game/ui/pages/TipsMar.h"
#include "game/weapons/WeaponRecordHelper.h"
#include "game/weapons/pages/UGUIWeaponItemModel.h"

using namespace engine;

namespace {

// Returns a language key, not the text itself. Being a gift outranks the class: a free Cannon is
// titled "FreeGift", while one with a price falls through to "MarketBuyWeapon".
const char* TitleOf(const MarketRecItem& offer) {
    if (offer.IsGift()) return "FreeGift";
    switch (offer.mainClass) {
        using enum SupplyBox_Market_Class;
        case T:
            return "MarketBuyChip";
        case P:
            return "MarketBuyParts";
        default:
            return "MarketBuyWeapon";
    }
}

// Each group of classes has its own source for the amount: weapon records, the keys of the chest
// profile, or the player's balance. The last is the default, so the objectID of an offer of any
// other class must be one that ConvertCostType can turn into a kind of cost.
int OwnedOf(const MarketRecItem& offer) {
    switch (offer.mainClass) {
        using enum SupplyBox_Market_Class;
        case Cannon:
        case Missile:
            return WeaponRecordHelper::GetAmountLeft(offer.objectID);
        case X:
            return ProfileMgr::BattleChestProfile().GetOwnKeyAmt();
        default:
            return CostHelper::GetOwnVal(CostHelper::ConvertCostType(offer.objectID));
    }
}

}  // namespace

void PopPage_MarketConfirmPageModel::RefreshPage(const MarketRecItem& offer) {
    _offer = offer;
    const MarketGoods goods(offer);
    Title = LanguageManager::GetValue(TitleOf(offer));
    Name = goods.name;
    Icon = goods.icon;
    TabIcon = goods.background;
    // This flag also picks the label of the owned amount and, in OnPaid, decides whether the hint
    // about ammunition is considered.
    IsAttrType = offer.mainClass == SupplyBox_Market_Class::Cannon ||
                 offer.mainClass == SupplyBox_Market_Class::Missile;
    Attr = IsAttrType ? UGUIWeaponItemModel::DescribeEffect(offer.objectID) : "";
    Time = offer.amout;
    LeftStock = offer.Left();
    CurrentAmount = OwnedOf(offer);
    CurrentAmountHint = LanguageManager::GetValue(IsAttrType ? "CurrentAmount" : "CurrentAmount2");
    SetUp(offer.NextPrice());
    // Written at every refresh and not just for gifts, so that the icon follows the offer.
    // ShowFree comes after SetUp, since it replaces the price shown there.
    Price->CostIconActive = !offer.IsGift();
    if (offer.IsGift()) Price->ShowFree();
}

void PopPage_MarketConfirmPageModel::RefreshMarketItem() {
    if (const auto* offer = MarketRecordMgr::Inst()->GetMarketRecItem(_offer.Key())) RefreshPage(*offer);
}

void PopPage_MarketConfirmPageModel::OnTapPurchase() {
    MarketSale::Start(*this, _offer, {this, &PopPage_MarketConfirmPageModel::OnPaid});
}

void PopPage_MarketConfirmPageModel::OnPaid() {
    MarketSale::Finish(*this, _offer);
    Text news = LanguageManager::GetValue("YouGotThe", Name.Value);
    // Only a Cannon or Missile that is not active adds this second line to the message.
    if (IsAttrType && !WeaponRecordHelper::IsWeaponActive(_offer.objectID))
        news += "\n" + LanguageManager::GetValue("AmmunitionIntro");
    TipsMar::Create(news, UIDataUtils::GREEN_TXT_COLOR);
    if (_offer.mainClass == SupplyBox_Market_Class::P)
        GA::GameAnalysis::GA_PurchaseRawMat(_offer.NextPrice(), CostHelper::ConvertCostType(_offer.objectID));
    if (_offer.IsGift())
        GA::GameAnalysis::Reward_RecieveStoreFreeGift(_offer.amout, _offer.mainClass, _offer.objectID);
}

void PopPage_MarketConfirmPage::OnBringIn() {
    Listen(MessengerName::MSG_MarketFresh, &PopPage_MarketConfirmPageModel::RefreshMarketItem);
    StandardModel()->RefreshPage(Param.As<Params>().Item);
}
