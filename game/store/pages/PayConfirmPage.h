#pragma once

#include "game/common/Cost.h"
#include "game/ui/pages/UGUIDialogPage.h"

/// Asks before something is paid for: its right button shows the price.
class PayConfirmPage : public UGUIDialogPage {
public:
    struct Params {
        Cost cost;
        engine::Text behavior = "";  // what the price is for: the key of a word such as "Buy"
    };

    UIBinding::Property<engine::Text> Behaviour;
    UIBinding::Property<engine::Text> CostIcon;
    UIBinding::IntProperty CostValue;
    UIBinding::BoolProperty IsEnoughMoney;

protected:
    void OnBringIn() override;
};
