#include "game/store/pages/MarketSale.h"

#include "game/store/MarketRecordMgr.h"
#include "game/ui/pages/TipsMar.h"

void MarketSale::Start(AbstractMode& page, const MarketRecItem& offer,
                       const PurchaseWorkflow::Handler& onPaid) {
    if (!page.Page->IsFinishedBringIn()) return;  // the player has bought the last one already
    const MarketRecItem* current = MarketRecordMgr::Inst()->GetMarketRecItem(offer.Key());
    if (current && !current->OverSale())
        return PurchaseWorkflow::Inst()->StartPurchase(offer.NextPrice(), onPaid);
    TipsMar::Create("MarketOffStock");
    page.OnTapClose();
}

void MarketSale::Finish(AbstractMode& page, const MarketRecItem& offer) {
    if (offer.Left() <= 1) page.OnTapClose();
    MarketRecordMgr::Inst()->MarketPurchase(offer.Key());
}
