/*
 * Guards the sale of an offer that can change while its page is open: Start checks it against the
 * market, and Finish fetches the goods.
 */
#include "game/store/pages/MarketSale.h"

#include "game/store/MarketRecordMgr.h"

void MarketSale::Start(AbstractMode& page, const MarketRecItem& offer,
                       const PurchaseWorkflow::Handler& onPaid) {
    if (!page.Page->IsFinishedBringIn()) return;  // the player has bought the last one already
    const auto isOffered = [offer] {
        const MarketRecordMgr& market = *MarketRecordMgr::Inst();
        // Looked up by key at each check, since the offer held here is only a copy.
        const MarketRecItem* current = market.GetMarketRecItem(offer.Key());
        return market.TimeLeft() > 0 && current && !current->OverSale() && *current == offer;
    };
    if (!PurchaseWorkflow::Inst()->StartPurchaseWhile(isOffered, offer.NextPrice(), onPaid))
        page.OnTapClose();
}

void MarketSale::Finish(AbstractMode& page, const MarketRecItem& offer) {
    // Left() still counts the item being bought: at 1 the page closes, at 2 it stays open.
    if (offer.Left() <= 1) page.OnTapClose();
    MarketRecordMgr::Inst()->MarketPurchase(offer.Key());
}
