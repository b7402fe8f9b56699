#pragma once

#include "engine/core/OrderedMap.h"
#include "game/store/MarketRecItem.h"
#include "localserver/hangar/SuitablePlanes.h"

class ConfigRow;

/// The player's market: a gift and goods that he can use, others every day. "marketData" has a row for each
/// place, with the offers of which one is drawn.
class Market {
public:
    explicit Market(Player& player);

    /// Draws new offers when a day has passed since the last ones. False before that.
    bool Renew();
    /// Sells the offer with this key.
    void Sell(const engine::Text& key);
    /// The time is that of the game's offers, see Player::OffersAhead.
    static void Correct(Player& player, const ClockChange& clock);

private:
    using Offers = engine::OrderedMap<engine::Text, MarketRecItem>;

    std::vector<MarketRecItem> UsefulOffers(const ConfigRow& place, SuitablePlanes& planes) const;
    void Deliver(const MarketRecItem& offer);
    void Store();

    Player& _player;
    Offers _offers;
};
