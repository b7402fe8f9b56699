#pragma once

#include <map>

#include "engine/core/OrderedMap.h"
#include "engine/core/Text.h"
#include "game/config/DataMgrSingleton.h"
#include "game/config/GameMode.h"

/// What experience makes of a player, and how much of it missions on the map bring.
class ExpDataMgr : public DataMgrSingleton<ExpDataMgr> {
public:
    /// 0 when there is no table.
    int MaxLevel() const;
    /// At least 1.
    int GetLevel(int exp) const;
    /// How much of the level is done, from 0 to 1; nothing follows the highest level.
    float CalcLevelProgress(int exp) const;
    /// Since the beginning. Levels outside the table count as its first or last one. One that the table lacks
    /// cannot be reached.
    int GetMinExp(int level) const;

    /// For winning a mission on the map; other modes are not in the table.
    int GetRewardExp(GameMode mode, int missionId) const;

protected:
    void LoadConfig() override;

private:
    std::map<int, int> _expDataDic;
    /// By the mission from which on they are given.
    engine::OrderedMap<engine::Text, std::map<int, int>> _expSourceDataDic;
};
