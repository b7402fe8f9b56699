/*
 * Fills a diamond pack from a product and starts its purchase on a tap.
 */
#include "game/store/pages/DiamondItem.h"

#include "game/display/UIDataUtils.h"
#include "game/store/iap/IAPManager.h"

void DiamondItem::SetUp(IAP::IAPProduct* product, int addition) {
    BaseIAPItem::SetUp(product);
    Amount = product->Amount(IAP::IAPResType::diamond);
    AddDiamond = addition;
    // The product with index 0 shows sprite 1.
    Icon = UIDataUtils::GetIAPDiamondSprite(product->index + 1);
}

void DiamondItem::Click() { IAPManager::Inst()->PurchaseProduct(iapProduct->productId); }
