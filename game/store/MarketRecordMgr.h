#pragma once

#include "engine/core/OrderedMap.h"
#include "game/player/PlayerRecord.h"
#include "game/store/MarketRecItem.h"

/// The player's market: offers that the game server replaces every day. Purchases change it on the server.
class MarketRecordMgr : public PlayerRecord<MarketRecordMgr> {
public:
    /// How long the offers stay, in seconds.
    static constexpr double Sustain = 86400;

    /// When these offers came, in seconds; compare it with TimeManager::ServerTimeZoomNow. 0 before the first
    /// ones.
    double MarketCurID() const;
    /// How many seconds these offers still stay; below 0 when it is time for new ones.
    double TimeLeft() const;
    /// Whether these offers are new to the player on this device. For scripts.
    bool MarketFreshed() const;
    /// Notes that he has seen them. For scripts.
    void UpdateMarketLastID() const;

    /// Reads offers by their keys: {"Missile-M6": {"stock": 3, "amout": 40, "costType": "diamond", "cost":
    /// 11}}. A mistake is an error, and the offers before it are kept.
    void ParseRecMarketItem(const engine::Text& json);
    std::vector<MarketRecItem> getRecItemList() const;
    /// None when the market does not have it.
    const MarketRecItem* GetMarketRecItem(const engine::Text& itemID) const;
    const MarketRecItem* GetMarketRecItem(SupplyBox_Market_Class type, const engine::Text& id) const;

    /// Buys what the player has paid for.
    void MarketPurchase(const engine::Text& itemID) const;
    /// Asks for new offers.
    void MarketFresh() const;

private:
    engine::OrderedMap<engine::Text, MarketRecItem> _offers;
};
