#include "game/store/pages/BaseIAPItem.h"

#include "game/settings/LocalizeUtils.h"

void BaseIAPItem::SetUp(IAP::IAPProduct* product) {
    iapProduct = product;
    Name = LocalizeUtils::GetIAPName(product->primaryKey);
    Price = product->price;
}
