#pragma once

#include "game/common/Identifys.h"
#include "game/player/net/ServiceClient.h"
#include "game/store/iap/IAPProduct.h"
#include "game/store/iap/StorePurchase.h"

/// Why a purchase has not come about.
enum class PurchaseFault { Canceled, Failed, Owned, Unanswered };

/// Talks to the platform's store for the player who is logged in when it is made. This build has a test shop
/// beside the game server in its place, where no money flows.
class BillingClient : public engine::Component {
public:
    // The store's answers.
    engine::Event<const StoreInventory&> InventoryAnswered;
    engine::Event<const StorePurchase&> PurchaseSucceeded;
    engine::Event<PurchaseFault> PurchaseFailed;
    /// Tells the order's id.
    engine::Event<const engine::Text&> Consumed;

    /// Asks for the prices, and for all purchases that are not consumed yet.
    void QueryInventory();
    /// Lets the player pay, once he has agreed.
    void Purchase(const IAP::IAPProduct& product);
    bool IsPaying() const { return _isPaying; }
    /// Whether it waits for any answer.
    bool IsWaiting() const { return _questions > 0; }
    void Consume(const engine::Text& orderId);

private:
    void Ask(const char* what, ServiceClient::Fields fields, ServiceClient::Answer handle);
    void Pay(const engine::Text& productId);
    void EndPayment(const engine::Json& answer);

    engine::Text _buyer = Identifys::PublicId();
    bool _isPaying = false;
    int _questions = 0;  // without an answer yet
};
