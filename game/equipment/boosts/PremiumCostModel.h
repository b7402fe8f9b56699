#pragma once

#include "game/common/Cost.h"
#include "game/ui/binding/ItemContext.h"

/// An amount of prototype modules: a part of a boost's price, or what the player has.
class PremiumCostModel : public UIBinding::ItemContext {
public:
    // The module that a tap explains; none for prices, which can't be tapped.
    CostType costType = CostType::none;

    UIBinding::Property<engine::Text> Icon;
    UIBinding::Property<engine::Text> Val;
    UIBinding::ColorProperty ValColor;
    // The entry's place on the screen, which its template sets.
    UIBinding::Vector3Property Pos;
    UIBinding::Vector2Property Size;

    void ShowPrice(const Cost& price);
    void ShowOwned(CostType type, int amount);
    void Click() override;
};
