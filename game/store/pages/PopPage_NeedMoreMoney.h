#pragma once

#include "game/store/pages/CostItem.h"
#include "game/ui/binding/Collection.h"
#include "game/ui/pages/AbstractPage.h"

/// Shows what the player lacks for a purchase, and offers to pay with diamonds instead. When he lacks
/// diamonds, it offers to open the store.
class PopPage_NeedMoreMoney : public AbstractPage {
public:
    struct Params {
        std::vector<Cost> missingList;         // amounts of 0 or less mean that there is enough
        engine::Callable<void()> handle = {};  // called when the player pays with diamonds
    };

    UIBinding::Property<engine::Text> Title;
    UIBinding::Property<engine::Text> Warn;
    UIBinding::BoolProperty UseDiamond;
    UIBinding::IntProperty NeedDiamond;
    UIBinding::ColorProperty NeedDiamondColor;
    UIBinding::Property<engine::Text> LeftBtnTxt;
    UIBinding::Property<engine::Text> RightBtnTxt;
    UIBinding::BoolProperty CloseVisible = true;
    /// Whether there is a store that can be opened.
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
    engine::Callable<void()> _afterwards;  // called when the page has closed
};
