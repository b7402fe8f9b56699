#pragma once

#include "game/store/iap/IAPProduct.h"
#include "localserver/Player.h"

/// Delivers what a player has bought for real money, and notes it in his records.
class BoughtGoods {
public:
    BoughtGoods(Player& player, const IAP::IAPProduct& product) : _player(player), _product(product) {}

    void Deliver();

private:
    void GiveContent();
    /// Chests wait until he opens them.
    void KeepChests(const IAP::IAPRes& chests);
    /// There are no teams yet. Once there are, his gets these diamonds for its members, in so many packets.
    void KeepTeamGift(const IAP::IAPRes& packets);
    void StartMonthlyCard();

    Player& _player;
    const IAP::IAPProduct& _product;
};
