#pragma once

#include "game/common/Singleton.h"
#include "game/store/iap/BillingClient.h"

/// Purchases for real money. The platform's store takes the money and signs a receipt; the game server checks
/// that and delivers the goods; then the purchase is consumed at the store. Wherever this breaks off, it goes
/// on at the buyer's next login, since the store still names the purchase.
class IAPManager : public Singleton<IAPManager> {
public:
    /// Whether the game server allows purchases.
    bool IAPEnable = true;

    /// Asks the store for prices, and for what the player has paid and not got yet. Each login calls it.
    void OpenStore();
    /// Buys a product of the catalogue. When that can't begin, or fails, the player is told why.
    void PurchaseProduct(const engine::Text& productId);
    /// Whether the store still has to answer, or something is paid and not yet delivered and consumed.
    bool IsUnderway() const { return !_paid.empty() || (_store && _store->IsWaiting()); }

    // These run when the game server has checked a receipt, whose id is that of the order.
    void VerificationSuccess(const engine::Text& receiptId, const engine::Text& productId, bool isTest);
    void VerificationFailed(const engine::Text& receiptId, const engine::Text& productId, bool isTest);

private:
    /// The key of the text that says why this can't be bought now; none when it can.
    engine::Text Obstacle(const IAP::IAPProduct* product) const;
    void OnInventory(const StoreInventory& inventory);
    void OnPurchase(const StorePurchase& purchase);
    void OnFault(PurchaseFault fault);
    void OnConsumed(const engine::Text& orderId) { _paid.erase(orderId); }
    void Verify(const StorePurchase& purchase);

    engine::Ref<BillingClient> _store;
    bool _hasInventory = false;
    /// The products that are paid and not consumed, by their orders.
    std::map<engine::Text, engine::Text> _paid;
};
