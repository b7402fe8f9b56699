#pragma once

#include "localserver/Requests.h"

/// What the store sells for gold and diamonds.
class MarketRequests : public Requests {
public:
    void GoldExchange(const engine::Text& packId, const engine::Text& channel);
    void MarketPurchase(const engine::Text& itemId);
    void MarketFresh();
    void PurchaseVip(int vipId);
};
