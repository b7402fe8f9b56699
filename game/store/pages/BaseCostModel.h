#pragma once

#include "game/store/pages/CostItem.h"
#include "game/ui/pages/AbstractMode.h"

/// Base of the models of pages that ask before something is bought at one price.
class BaseCostModel : public AbstractMode {
public:
    engine::Ref<CostItem> Price = engine::Make<CostItem>(Cost::Free);

    void SetUp(const Cost& cost) { Price->Refresh(cost); }
    /// The same price, for what the player has now.
    void SetUp() { Price->Refresh(); }
};

/// A price, and what buys for it: handed to pages that show an offer.
struct BuyData {
    Cost Price;
    engine::Callable<void()> OnClickBuy;
};
