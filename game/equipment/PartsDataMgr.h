#pragma once

#include <map>

#include "game/common/Cost.h"
#include "game/config/DataMgrSingleton.h"

/// Knows the prices of prototype modules, and the levels of their storage.
class PartsDataMgr : public DataMgrSingleton<PartsDataMgr> {
public:
    // These are Cost::None when the table has no price.

    Cost GetBuyPartPrice(CostType partType) const;   // for scripts
    Cost GetSellPartPrice(CostType partType) const;  // for scripts
    /// The price of the step from this level to the next. For scripts.
    Cost GetUpgradeRepositoryPrice(int level) const;

    int MaxRepositoryLevel() const { return _volumes.empty() ? 0 : _volumes.rbegin()->first; }
    /// How many modules fit into the storage.
    int GetRepositoryVolume(int level) const;

protected:
    void LoadConfig() override;

private:
    std::map<CostType, Cost> _buyPrices;
    std::map<CostType, Cost> _sellPrices;
    std::map<int, int> _volumes;
    std::map<int, Cost> _upgradePrices;
};
