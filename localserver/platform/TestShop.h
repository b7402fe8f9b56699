#pragma once

#include "game/store/iap/StorePurchase.h"
#include "localserver/platform/TestService.h"

/// Stands in for the platform's store: it sells the whole catalogue, and no money flows. What each player has
/// bought is in a file of his own.
///
/// The chosen answer says how payments end: "Canceled", "Failed", or "Pending": then the money comes when the
/// game asks for the inventory next.
class TestShop : public TestService {
public:
    static constexpr std::string_view Path = "/shop/";

    explicit TestShop(const std::string& playersFolder) : TestService(playersFolder + "/shop") {}

    HttpServer::Answer Handle(const HttpServer::Request& request) const;

private:
    struct Account;

    engine::Json Inventory(Account& account) const;
    engine::Json Sell(Account& account, const engine::Text& buyer, const engine::Text& productId) const;
    engine::Json Consume(Account& account, const engine::Text& orderId) const;
    StorePurchase NewPurchase(const engine::Text& buyer, const engine::Text& productId) const;
};
