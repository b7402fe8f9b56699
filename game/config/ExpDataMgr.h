#pragma once

#include <map>

#include "engine/core/OrderedMap.h"
#include "engine/core/Text.h"
#include "game/config/DataMgrSingleton.h"
#include "game/config/GameMode.h"

/// Knows how much experience each level needs, and how much of it missions on the map bring.
class ExpDataMgr : public DataMgrSingleton<ExpDataMgr> {
public:
    /// The highest level; 0 when there is no table.
    int MaxLevel() const;
    /// The level of a player with this experience, which is at least 1.
    int GetLevel(int exp) const;
    /// How much of the present level is done, from 0 to 1. On the highest level it is always the same.
    float CalcLevelProgress(int exp) const;
    /// The experience that a level needs, counted from the beginning of the game. Levels beyond the table
    /// count as its first or last one. A level that is missing in between can't be reached.
    int GetMinExp(int level) const;

    /// The experience for winning a mission on the map; 0 for other modes.
    int GetRewardExp(GameMode mode, int missionId) const;

protected:
    void LoadConfig() override;

private:
    std::map<int, int> _expDataDic;
    /// For each mode, the amount and the mission from which on it is given.
    engine::OrderedMap<engine::Text, std::map<int, int>> _expSourceDataDic;
};
