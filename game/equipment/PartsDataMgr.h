#pragma once

#include <map>

#include "game/common/Cost.h"
#include "game/config/DataMgrSingleton.h"

/// What prototype modules cost, and the levels of their storage.
class PartsDataMgr : public DataMgrSingleton<PartsDataMgr> {
public:
    // Cost::None for what has no price.

    Cost GetBuyPartPrice(CostType partType) const;
    Cost GetSellPartPrice(CostType partType) const;
    /// Of the step from this level to the next.
    Cost GetUpgradeRepositoryPrice(int level) const;

    int MaxRepositoryLevel() const { return _volumes.empty() ? 0 : _volumes.rbegin()->first; }
    /// How many modules there is room for.
    int GetRepositoryVolume(int level) const;

protected:
    void LoadConfig() override;

private:
    std::map<CostType, Cost> _buyPrices;
    std::map<CostType, Cost> _sellPrices;
    std::map<int, int> _volumes;
    std::map<int, Cost> _upgradePrices;
};
