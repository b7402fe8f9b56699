/*
 * Declares the purchase dialog for a boost, whose bound properties are filled from the offer that
 * the caller passes in Params.
 */
#pragma once

#include "game/equipment/Premium.h"
#include "game/hangar/pages/AttrGainItem.h"
#include "game/store/pages/CostItem.h"
#include "game/ui/binding/Collection.h"
#include "game/ui/pages/AbstractPage.h"

/// Asks the player before a boost is bought.
class PopPage_BuyPremium : public AbstractPage {
public:
    struct Params {
        Premium data;
    };

    // A copy of the offer, since Param is cleared on dismissal while OnPaid still needs the id and
    // the price after the page is hidden.
    Premium data;

    UIBinding::Property<engine::Text> Title;
    UIBinding::Property<engine::Text> Icon;
    UIBinding::Property<engine::Text> Attr;
    UIBinding::Property<engine::Text> LeftTime;
    UIBinding::Collection<CostResModel> PriceList;
    UIBinding::Collection<AttrGainItem> Gains;

    void OnTapPurchase();
    void OnTapClose() { Hide(); }

protected:
    void OnBringIn() override;
    void OnDismiss() override { Param.Clear(); }

private:
    void Refresh();
    void OnPaid();
};
