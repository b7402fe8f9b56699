#pragma once

#include "game/weapons/WeaponDiscountRecordMgr.h"
#include "localserver/player/Player.h"

/// The weekly sale for a player: a cannon and a missile that he can buy at a lower price at the weekend.
class WeaponSale {
public:
    explicit WeaponSale(Player& player);

    /// Draws other weapons when a new week has begun.
    void Renew();
    /// The offer for a weapon at a time in seconds; none when the player pays the full price.
    const WeaponDiscountInfo* FindOffer(const engine::Text& weapon, double seconds) const;
    void Count(const engine::Text& weapon);

private:
    void Store();

    Player& _player;
    WeaponDiscountRecordMgr _record;
};
