#pragma once

#include "game/store/MarketRecItem.h"
#include "game/store/pages/BaseStoreItem.h"

/// An offer of the market in the store's list.
class MarketItem : public BaseStoreItem {
public:
    UIBinding::IntProperty Stock;
    UIBinding::BoolProperty IsSoldOut;
    /// Why the player can't buy it; empty when he can.
    UIBinding::Property<engine::Text> SoldStr;
    UIBinding::BoolProperty IsPlane;
    UIBinding::Property<engine::Text> Icon;
    /// The category of a plane whose blueprints are sold.
    UIBinding::Property<engine::Text> Gradelcon;

    MarketRecItem marketRecItem;

    void SetUp(const MarketRecItem& offer);
    void Click() override;

private:
    const char* FindObstacle() const;
};
