#pragma once

#include "game/common/Cost.h"
#include "game/ui/binding/ItemContext.h"

/// An amount of prototype modules: a part of a boost's price, or what the player has.
class PremiumCostModel : public UIBinding::ItemContext {
public:
    CostType costType = CostType::none;  // what a tap explains; prices are not to be tapped

    UIBinding::Property<engine::Text> Icon;
    UIBinding::Property<engine::Text> Val;
    UIBinding::ColorProperty ValColor;
    // Where it is on the screen: its template tells.
    UIBinding::Vector3Property Pos;
    UIBinding::Vector2Property Size;

    void ShowPrice(const Cost& price);
    void ShowOwned(CostType type, int amount);
    void Click() override;
};
