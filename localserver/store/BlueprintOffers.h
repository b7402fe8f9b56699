#pragma once

#include "localserver/player/Player.h"

/// Blueprints that the store offers a player now and then, for planes that he flies.
class BlueprintOffers {
public:
    /// Makes new offers when it is time for them. Players get them once they can open the store.
    static void Renew(Player& player, double now);

    /// What so many blueprints of a category cost, in diamonds.
    static int PriceOf(PlaneCategory category, int blueprints);
};
