#pragma once

#include "game/store/MarketRecItem.h"
#include "game/store/pages/BaseCostModel.h"

class PopPage_MarketConfirmPageModel : public BaseCostModel {
public:
    UIBinding::Property<engine::Text> Title;
    UIBinding::Property<engine::Text> Name;
    UIBinding::Property<engine::Text> Icon;
    UIBinding::Property<engine::Text> TabIcon;  // the background
    UIBinding::BoolProperty IsAttrType;         // whether it is a weapon, with an effect
    UIBinding::Property<engine::Text> Attr;
    UIBinding::IntProperty Time;  // how much each purchase brings
    UIBinding::IntProperty LeftStock;
    /// How much of it the player has, and the label of that.
    UIBinding::IntProperty CurrentAmount;
    UIBinding::Property<engine::Text> CurrentAmountHint;

    void RefreshPage(const MarketRecItem& offer);
    /// Shows the offer as the server now has it. One that has left the market stays as it is.
    void RefreshMarketItem();
    void OnTapPurchase();

private:
    void OnPaid();

    MarketRecItem _offer;
};

/// Sells an offer of the market that needs no page of its own: money, chips, modules, weapons and keys.
class PopPage_MarketConfirmPage : public PageWith<PopPage_MarketConfirmPageModel> {
public:
    struct Params {
        MarketRecItem Item;
    };

protected:
    void OnBringIn() override;
};
