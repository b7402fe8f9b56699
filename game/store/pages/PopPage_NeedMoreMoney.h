#pragma once

#include "game/store/pages/CostItem.h"
#include "game/ui/binding/Collection.h"
#include "game/ui/pages/AbstractPage.h"

/// Says what the player lacks for a purchase. Diamonds can stand in for it; when they are what is missing,
/// the store has some.
class PopPage_NeedMoreMoney : public AbstractPage {
public:
    struct Params {
        std::vector<Cost> missingList;         // 0 or less: enough of it
        engine::Callable<void()> handle = {};  // when he wants to pay with diamonds
    };

    UIBinding::Property<engine::Text> Title;
    UIBinding::Property<engine::Text> Warn;
    UIBinding::BoolProperty UseDiamond;
    UIBinding::IntProperty NeedDiamond;
    UIBinding::ColorProperty NeedDiamondColor;
    UIBinding::Property<engine::Text> LeftBtnTxt;
    UIBinding::Property<engine::Text> RightBtnTxt;
    UIBinding::BoolProperty CloseVisible = true;
    /// Whether there is a store to go to.
    UIBinding::BoolProperty HasStore;
    UIBinding::Collection<CostResModel> LackList;

    void OnTapOK();
    void OnTapUseDiamond();
    void OnTapShop();
    void OnTapClose() { Hide(); }

protected:
    void OnRefresh() override;
    void OnFinishDismiss() override;

private:
    void ShowLack(const std::vector<Cost>& missing);

    engine::Callable<void()> _handle;
    engine::Callable<void()> _afterwards;  // when the page has gone
};
