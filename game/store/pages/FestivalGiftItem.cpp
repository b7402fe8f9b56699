/*
 * Fills a gift from its product and from the record of what the player has bought in that
 * festival. SetUp works out CanBuy and Click goes by the stored value, so the item has to be set
 * up again before it reflects a purchase.
 */
#include "game/store/pages/FestivalGiftItem.h"

#include "game/common/LanguageManager.h"
#include "game/display/LocalizeUtils.h"
#include "game/display/UIDataUtils.h"
#include "game/league/MedalRecordMgr.h"
#include "game/player/ProfileMgr.h"
#include "game/store/iap/IAPManager.h"
#include "game/store/offers/IAPFestivalGiftProfile.h"
#include "game/store/pages/PopPage_StoreGiftInfo.h"
#include "game/ui/pages/PageMgr.h"
#include "game/ui/pages/TipsMar.h"

using namespace engine;
using IAP::IAPResType;

void FestivalGiftItem::SetUp(IAP::IAPProduct* product, int festival) {
    BaseIAPItem::SetUp(product);
    // The product must contain a chest: its id gives both the name and the icon.
    const IAP::IAPRes* chest = product->GetIAPRes(IAPResType::chest);
    ChestName = LocalizeUtils::GetScoreChestName(chest->ChestId);
    Icon = UIDataUtils::GetChestIcon(chest->ChestId);
    RankName = LanguageManager::GetValue("RankLevel", MedalRecordMgr::Inst()->GetMilitaryRank());
    Gold = product->Amount(IAPResType::gold);
    Diamond = product->Amount(IAPResType::diamond);
    Scale = product->scale;
    CanBuy = ProfileMgr::IAPFestivalGiftProfile().CanBuy(festival, ToText(product->index));
    // Replaces the price only for a gift already bought; otherwise Price stays as the base SetUp
    // left it.
    if (!CanBuy) Price = LanguageManager::GetValue("Purchased");
}

void FestivalGiftItem::Click() {
    if (CanBuy)
        IAPManager::Inst()->PurchaseProduct(iapProduct->productId);
    else
        TipsMar::Create("Purchased");
}

void FestivalGiftItem::OnTapInfo() {
    PageMgr::ShowPopPage<PopPage_StoreGiftInfo>(iapProduct->GetIAPResAsList(), Text(Name));
}
