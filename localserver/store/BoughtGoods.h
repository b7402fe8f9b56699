#pragma once

#include "game/store/iap/IAPChestDataProfile.h"
#include "game/store/iap/IAPProduct.h"
#include "localserver/store/FestivalOffers.h"

/// Delivers what a player has bought for real money, and notes it in his records.
class BoughtGoods {
public:
    /// The time of the purchase is in seconds since 1970-01-01 UTC.
    BoughtGoods(Player& player, const IAP::IAPProduct& product, double boughtAt)
        : _player(player), _product(product), _boughtAt(boughtAt), _festival(player, boughtAt) {}

    void Deliver();
    /// The diamonds that a festival has added.
    int Bonus() const { return _bonus; }

    /// Takes a chest that he has bought and not opened yet; an error when he has none of them.
    static ChestIdData TakeChest(Player& player, int chestId);

private:
    void GiveContent();
    /// Chests wait until he opens them.
    void KeepChests(const IAP::IAPRes& chests);
    void StartMonthlyCard();

    Player& _player;
    const IAP::IAPProduct& _product;
    double _boughtAt;
    FestivalOffers _festival;
    int _bonus = 0;
};
