#pragma once

#include "game/store/pages/PurchaseWorkflow.h"
#include "game/ui/pages/AbstractMode.h"

struct MarketRecItem;

/// What the pages that sell offers of the market have in common.
class MarketSale {
public:
    /// Lets the player pay for the offer that the page shows. When it has left the market meanwhile, he is
    /// told so, and the page closes.
    static void Start(AbstractMode& page, const MarketRecItem& offer,
                      const PurchaseWorkflow::Handler& onPaid);
    /// Gets him the goods, and closes the page if there are no more.
    static void Finish(AbstractMode& page, const MarketRecItem& offer);
};
