#pragma once

#include "game/equipment/popups/NewEquipmentModel.h"
#include "game/store/MarketRecItem.h"

class PopPage_MarketEquipConfirmPageModel : public NewEquipmentModel {
public:
    UIBinding::IntProperty LeftStock;

    void OnCreated() override;
    void Offer(const MarketRecItem& offer);
    /// Shows stock and price as the server now has them. One that has left the market stays as it is.
    void RefreshMarketItem();
    /// Shows the piece that the player has bought.
    void ShowPurchase();
    void OnTapPurchase();

private:
    void ShowPrice(const MarketRecItem& offer);
    void OnPaid();

    MarketRecItem _offer;
};

/// Sells equipment on the market. What the player gets is drawn, and can be taken apart at once.
class PopPage_MarketEquipConfirmPage : public PageWith<PopPage_MarketEquipConfirmPageModel> {
public:
    struct Params {
        MarketRecItem Item;
    };

protected:
    void OnBringIn() override;
};
