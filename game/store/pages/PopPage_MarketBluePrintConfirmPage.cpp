/*
 * Sells blueprints from one offer of the market, of which the model keeps its own copy. A market
 * refresh looks the offer up again by the key of that copy and redraws the page. A tap on purchase
 * hands the copy to MarketSale with OnPaid as the callback, which finishes the sale, tells the
 * player and records the purchase.
 */
#include "game/store/pages/PopPage_MarketBluePrintConfirmPage.h"

#include "game/analytics/GameAnalysis.h"
#include "game/common/LanguageManager.h"
#include "game/common/MessengerName.h"
#include "game/display/UIDataUtils.h"
#include "game/hangar/pages/PageHepler.h"
#include "game/store/MarketRecordMgr.h"
#include "game/store/pages/MarketSale.h"
#include "game/ui/pages/TipsMar.h"

void PopPage_MarketBluePrintConfirmPageModel::RefreshPage(const MarketRecItem& offer) {
    // The copy is what later refreshes, the sale and the analytics go by, so it must change
    // together with what is shown.
    _offer = offer;
    LeftStock = offer.Left();
    ShowBlueprints(offer.objectID, offer.amout, offer.NextPrice());
}

void PopPage_MarketBluePrintConfirmPageModel::RefreshMarketItem() {
    if (const auto* offer = MarketRecordMgr::Inst()->GetMarketRecItem(_offer.Key())) RefreshPage(*offer);
}

void PopPage_MarketBluePrintConfirmPageModel::OnTapPurchase() {
    // When this check fails, no sale is started.
    if (PageHepler::CheckBeforePurchaseBlueprint(_offer.objectID))
        MarketSale::Start(*this, _offer, {this, &PopPage_MarketBluePrintConfirmPageModel::OnPaid});
}

void PopPage_MarketBluePrintConfirmPageModel::OnPaid() {
    MarketSale::Finish(*this, _offer);
    TipsMar::Create(LanguageManager::GetValue("YouGotBlueprint", PlaneName.Value),
                    UIDataUtils::GREEN_TXT_COLOR);
    GA::GameAnalysis::GA_PurchaseBlueprint(_offer.NextPrice(), _offer.objectID);
}

void PopPage_MarketBluePrintConfirmPage::OnBringIn() {
    Listen(MessengerName::MSG_MarketFresh, &PopPage_MarketBluePrintConfirmPageModel::RefreshMarketItem);
    StandardModel()->RefreshPage(Param.As<Params>().Item);
}
