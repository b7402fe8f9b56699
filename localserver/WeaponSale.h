#pragma once

#include "game/weapons/WeaponDiscountRecordMgr.h"
#include "localserver/Player.h"

/// The weekly sale for one player: a cannon and a missile that he gets cheaper at the weekend.
class WeaponSale {
public:
    explicit WeaponSale(Player& player);

    /// Draws others when a new week has begun.
    void Renew();
    /// None when he pays the full price. The time is in milliseconds.
    const WeaponDiscountInfo* FindOffer(const engine::Text& weapon, double time) const;
    void Count(const engine::Text& weapon);

private:
    void Store();

    Player& _player;
    WeaponDiscountRecordMgr _record;
};
