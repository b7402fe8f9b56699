#pragma once

#include "game/hangar/pages/BlueprintOfferModel.h"
#include "game/store/MarketRecItem.h"

class PopPage_MarketBluePrintConfirmPageModel : public BlueprintOfferModel {
public:
    UIBinding::IntProperty LeftStock;

    void RefreshPage(const MarketRecItem& offer);
    /// Shows the offer as the server now has it. One that has left the market stays as it is.
    void RefreshMarketItem();
    void OnTapPurchase();

private:
    void OnPaid();

    MarketRecItem _offer;
};

/// Sells blueprints of a plane on the market.
class PopPage_MarketBluePrintConfirmPage : public PageWith<PopPage_MarketBluePrintConfirmPageModel> {
public:
    struct Params {
        MarketRecItem Item;
    };

protected:
    void OnBringIn() override;
};
