#pragma once

#include "game/store/pages/CostItem.h"

/// Something in the store that costs gold, diamonds or another of the player's resources.
class BaseStoreItem : public UIBinding::ItemContext {
public:
    UIBinding::Property<engine::Text> ItemName;
    UIBinding::Property<engine::Text> ItemIcon;
    UIBinding::IntProperty ItemAmount;
    engine::Ref<CostItem> Price = engine::Make<CostItem>(Cost::Free);

    /// `enable` shows the price, otherwise the item is no longer for sale.
    void SetUp(const Cost& cost, bool enable);
};
