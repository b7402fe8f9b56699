/*
 * Carries a pack's details and the action that buys it from the opener to the page's model.
 */
#pragma once

#include "game/store/pages/BaseCostModel.h"

class PopPage_BuyGoldPageModel : public BaseCostModel {
public:
    UIBinding::Property<engine::Text> Title;
    UIBinding::Property<engine::Text> Icon;
    UIBinding::IntProperty Amount;
    // Emptied by the first tap, so a second one can't start another purchase.
    engine::Callable<void()> CenterBottonAction;

    void OnTapCenterBtn();
};

/// Asks before the player buys a pack of gold.
class PopPage_BuyGoldPage : public PageWith<PopPage_BuyGoldPageModel> {
public:
    // The order matters, since OnBringIn unpacks the members by position.
    struct Params {
        engine::Text Title;
        engine::Text Icon;
        int Amount;
        Cost Price;
        engine::Callable<void()> CBtnAction;  // starts the purchase
    };

protected:
    void OnBringIn() override;
};
