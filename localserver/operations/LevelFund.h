#pragma once

#include "localserver/player/Player.h"

/// The fund that pays diamonds for a player's levels, once he has bought enough.
class LevelFund {
public:
    /// Opens it when he has reached its first level. Times are in seconds.
    static void Renew(Player& player, double time);
    /// Counts what he has paid in the store.
    static void Count(Player& player, float price, double time);
};
