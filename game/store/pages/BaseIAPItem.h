#pragma once

#include "game/store/iap/IAPProduct.h"
#include "game/ui/binding/ItemContext.h"

/// Something in the store that costs real money.
class BaseIAPItem : public UIBinding::ItemContext {
public:
    UIBinding::Property<engine::Text> Price;
    UIBinding::Property<engine::Text> Name;
    UIBinding::Property<engine::Text> Icon;

    engine::Ref<IAP::IAPProduct> iapProduct;

    void SetUp(IAP::IAPProduct* product);
};
