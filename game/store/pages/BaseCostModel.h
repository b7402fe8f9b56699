#pragma once

#include "game/store/pages/CostItem.h"
#include "game/ui/pages/AbstractMode.h"

/// Base of the models of pages that ask the player before he buys something.
class BaseCostModel : public AbstractMode {
public:
    engine::Ref<CostItem> Price = engine::Make<CostItem>(Cost::Free);

    void SetUp(const Cost& cost) { Price->Refresh(cost); }
    /// Shows the same price again, after the player's money has changed.
    void SetUp() { Price->Refresh(); }
};

/// A price, and the function that buys for it. Pages that show an offer get it.
struct BuyData {
    Cost Price;
    engine::Callable<void()> OnClickBuy;
};
