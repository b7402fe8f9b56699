#pragma once

#include "engine/core/OrderedMap.h"
#include "game/common/Cost.h"
#include "game/config/DataMgrSingleton.h"

/// The small packages that appear on the world map: rndBonusPkg.json.
class RndBonusPkgCfgMgr : public DataMgrSingleton<RndBonusPkgCfgMgr> {
public:
    /// The seconds until new packages may appear.
    int Interval() const { return _interval; }
    /// How often packages can appear in a day.
    int MaxCnt() const { return _maxCnt; }
    /// The most packages on the map at one time.
    int LimitCnt() const { return _limitCnt; }
    /// The content of a package; none for an id that the table lacks.
    Cost GetBonus(int packageId) const;
    const engine::OrderedMap<int, Cost>& AllBonuses() const { return _bonuses; }

protected:
    void LoadConfig() override;

private:
    int _interval = 0;
    int _maxCnt = 0;
    int _limitCnt = 0;
    engine::OrderedMap<int, Cost> _bonuses;
};
