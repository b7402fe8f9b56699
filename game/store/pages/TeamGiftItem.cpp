/*
 * Shows a team gift with its diamonds and red packets, and starts its purchase or opens its
 * details when the player taps.
 */
#include "game/store/pages/TeamGiftItem.h"

#include "game/display/UIDataUtils.h"
#include "game/store/iap/IAPManager.h"
#include "game/ui/pages/PageMgr.h"

using IAP::IAPResType;

void TeamGiftItem::SetUp(IAP::IAPProduct* product) {
    BaseIAPItem::SetUp(product);
    RedPackat = product->Amount(IAPResType::redPackets);
    Diamond = product->Amount(IAPResType::diamond);
    // The icon's number is one above the product's index, so index 0 asks for icon 1.
    Icon = UIDataUtils::GetTeamGiftIcon(product->index + 1);
}

void TeamGiftItem::Click() { IAPManager::Inst()->PurchaseProduct(iapProduct->productId); }

void TeamGiftItem::OnTapInfo() {
    PageMgr::ShowPopPage("PopPage_TeamGiftInfo", {{"Index", iapProduct->index}});
}
