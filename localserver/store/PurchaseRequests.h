#pragma once

#include "localserver/Requests.h"

/// Requests about what the player buys for real money.
class PurchaseRequests : public Requests {
public:
    /// Checks the store's receipt, and delivers what was paid. The same receipt is good again, but brings
    /// nothing more.
    void InAppPurchase_GooglePlay(const engine::Text& receipt, const engine::Text& signature,
                                  const engine::Text& orderId);
    void InAppPurchase_Starloom(const engine::Text& receipt, const engine::Text& signature,
                                const engine::Text& orderId) {
        InAppPurchase_GooglePlay(receipt, signature, orderId);
    }
    /// Opens one of the chests that he has bought.
    void OpenIAPChest(int chestId);
};
