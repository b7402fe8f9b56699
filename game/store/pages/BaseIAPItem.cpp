/*
 * Keeps the product and fills the bound name and price from it; Icon is left untouched.
 */
#include "game/store/pages/BaseIAPItem.h"

#include "game/display/LocalizeUtils.h"

void BaseIAPItem::SetUp(IAP::IAPProduct* product) {
    iapProduct = product;
    Name = LocalizeUtils::GetIAPName(product->primaryKey);
    Price = product->price;
}
