#pragma once

#include <array>

#include "game/config/DataMgrSingleton.h"
#include "game/store/iap/IAPProduct.h"

namespace IAP {

/// All that is sold for real money: "iapData".
class IAPProductManager : public DataMgrSingleton<IAPProductManager> {
public:
    /// The address that the game server tells the store for news of payments. Scripts can ask for it.
    engine::Text PayCallbackURL = "";

    /// The products of a kind, in the table's order.
    const std::vector<engine::Ref<IAPProduct>>& Take(IAPType type) const;
    /// None for a place that the kind doesn't have.
    IAPProduct* Take(IAPType type, int position) const;
    /// The product that the store knows by this id, or none.
    IAPProduct* Take(const engine::Text& productId) const;
    int Count(IAPType type) const { return static_cast<int>(Take(type).size()); }
    /// What this build's store sells.
    std::vector<engine::Text> ProductIds() const;

    /// The store has told the price in the player's currency.
    void UpdateProductPrice(const engine::Text& productId, const engine::Text& price);

protected:
    void LoadConfig() override;

private:
    std::array<std::vector<engine::Ref<IAPProduct>>, static_cast<size_t>(IAPType::None)> _products;
};

}  // namespace IAP
