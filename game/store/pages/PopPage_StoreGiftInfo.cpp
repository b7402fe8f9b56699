/*
 * Lists the goods of a pack and sells it if the caller has supplied an action. The tap moves that
 * action out of the model before running it, then closes the page.
 */
#include "game/store/pages/PopPage_StoreGiftInfo.h"

#include <algorithm>

#include "game/common/LanguageManager.h"

using namespace engine;

void PopPage_StoreGiftInfoModel::Show(std::vector<IAP::IAPRes> goods) {
    // Sorts a copy of the list; being stable, it keeps the given order among goods of one type.
    std::ranges::stable_sort(goods, {}, &IAP::IAPRes::IAPResType);
    GoodsItemList.Fill(goods, &GoodsItem::SetUp);
}

void PopPage_StoreGiftInfoModel::OfferFor(const BuyData& offer) {
    SetUp(offer.Price);
    onTapPurchase = offer.OnClickBuy;
    IsPurchasePage = static_cast<bool>(offer.OnClickBuy);
}

/// A second tap, while the page closes, buys nothing more.
void PopPage_StoreGiftInfoModel::OnTapPurchase() {
    const auto purchase = std::exchange(onTapPurchase, {});
    if (purchase) purchase();
    Page->HideOnceShown();
}

void PopPage_StoreGiftInfo::OnBringIn() {
    const auto [goods, title, offer] = Param.As<Params>();
    StandardModel()->Title = title.IsEmpty() ? LanguageManager::GetValue("GiftContent") : title;
    StandardModel()->OfferFor(offer);
    StandardModel()->Show(goods);
}
