#pragma once

#include "engine/core/OrderedMap.h"
#include "engine/core/Text.h"
#include "game/config/DataMgrSingleton.h"

/// A pack of gold that the store sells for diamonds.
struct GoldExchange {
    int gold = 0;
    int diamond = 0;
    int index = 0;  // its place among the packs to which festivals add gold
};

/// The packs of gold by their ids: "goldExchangeData".
class GoldExchangeDataMgr : public DataMgrSingleton<GoldExchangeDataMgr> {
public:
    using Packs = engine::OrderedMap<engine::Text, GoldExchange>;

    const Packs& GetExchangeData() const { return _packs; }

protected:
    void LoadConfig() override;

private:
    Packs _packs;
};
