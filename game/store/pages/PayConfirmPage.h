#pragma once

#include "game/common/Cost.h"
#include "game/ui/pages/UGUIDialogPage.h"

/// A dialog that asks before the player pays: its right button shows the price.
class PayConfirmPage : public UGUIDialogPage {
public:
    struct Params {
        Cost cost;
        engine::Text behavior = "";  // the key of a word that says what the price is for, such as "Buy"
    };

    UIBinding::Property<engine::Text> Behaviour;
    UIBinding::Property<engine::Text> CostIcon;
    UIBinding::IntProperty CostValue;
    UIBinding::BoolProperty IsEnoughMoney;

protected:
    void OnBringIn() override;
};
