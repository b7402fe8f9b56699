#pragma once

#include "game/common/RecordFields.h"

enum class StorePurchaseState { Paid, Pending, Consumed };

/// What the platform's store knows of a purchase. Once the goods are delivered it is consumed, and the
/// product can be bought again.
struct StorePurchase {
    /// How long the store waits for a player to agree, in seconds. What he has read holds until then.
    static constexpr int Patience = 900;

    engine::Text orderId = "";
    engine::Text productId = "";
    /// Says who has bought what and when, as a JSON text that the store has signed.
    engine::Text receipt = "";
    engine::Text signature = "";
    StorePurchaseState state = StorePurchaseState::Paid;

    void Fields(RecordFields& record) {
        record("orderId", orderId)("productId", productId)("receipt", receipt)("signature", signature);
        record("state", state);
    }
};

/// What the store sells, and what a player has bought there.
struct StoreInventory {
    /// What players read, by the products' ids.
    std::map<engine::Text, engine::Text> prices;
    std::vector<StorePurchase> purchases;

    void Fields(RecordFields& record) { record("prices", prices)("purchases", purchases); }
};
