#pragma once

#include "engine/core/OrderedMap.h"
#include "localserver/hangar/SuitablePlanes.h"
#include "localserver/store/MarketTable.h"

/// The player's market: a gift and goods that he can use, others every day.
class Market {
public:
    explicit Market(Player& player);

    /// Draws new offers when another day has begun for him. False before that.
    bool Renew();
    /// Sells the offer with this key.
    void Sell(const engine::Text& key);
    /// Makes offers of a day that is still to come those of today.
    static void Correct(Player& player);

private:
    using Offers = engine::OrderedMap<engine::Text, MarketRecItem>;

    std::vector<MarketRecItem> UsefulOffers(const MarketTable::Place& place, SuitablePlanes& planes) const;
    void Deliver(const MarketRecItem& offer);
    void Store();

    Player& _player;
    Offers _offers;
};
