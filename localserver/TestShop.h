#pragma once

#include "game/store/iap/StorePurchase.h"
#include "localserver/HttpServer.h"

/// Stands in for the platform's store: it sells the whole catalogue, and no money flows. What each player has
/// bought is in a file of his own.
///
/// A file settings.json beside these chooses how payments end: {"answer": "Canceled"}. It can also be
/// "Failed", or "Pending": then the money comes when the game asks for the inventory next.
class TestShop {
public:
    static constexpr std::string_view Path = "/shop/";

    /// The shop's files are in a folder beside the players' files.
    explicit TestShop(const std::string& playersFolder) : _folder(playersFolder + "/shop") {}

    HttpServer::Answer Handle(const HttpServer::Request& request) const;

    /// Whether this shop has signed the receipt.
    bool HasSigned(const engine::Text& receipt, const engine::Text& signature) const;

private:
    struct Account;

    engine::Json Inventory(Account& account) const;
    engine::Json Sell(Account& account, const engine::Text& buyer, const engine::Text& productId) const;
    engine::Json Consume(Account& account, const engine::Text& orderId) const;
    StorePurchase NewPurchase(const engine::Text& buyer, const engine::Text& productId) const;
    engine::Json Settings() const;
    std::string Key() const;

    std::string _folder;
};
