#pragma once

#include <vector>

#include "engine/core/OrderedMap.h"
#include "game/config/ICfgData.h"

struct ModeChestCfgContent {
    int blueprintNum = 0;
    int goldNum = 0;
    int chipNum = 0;

    friend ModeChestCfgContent operator-(const ModeChestCfgContent& a, const ModeChestCfgContent& b) {
        return {a.blueprintNum - b.blueprintNum, a.goldNum - b.goldNum, a.chipNum - b.chipNum};
    }
    friend bool operator==(const ModeChestCfgContent&, const ModeChestCfgContent&) = default;
};

struct ModeChestRewardCfgItem {
    int chestLevel = 0;
    ModeChestCfgContent content;
};

/// What is in the chests of battle events: modeChestReward.json. They grow with each battle that the player
/// wins there.
class ModeChestRewardCfgData : public ICfgData {
public:
    /// Nothing for a level that the chest lacks.
    ModeChestCfgContent GetModeChestTotalReward(int chestId, int chestLevel) const;
    /// What the next level adds.
    ModeChestCfgContent GetChestUpgradeRewardDiff(int chestId, int chestLevel) const;
    // 99 and 0 for an unknown chest.
    int GetMinChestLevel(int chestId) const;
    int GetMaxChestLevel(int chestId) const;

    void LoadConfig() override;

private:
    const std::vector<ModeChestRewardCfgItem>& LevelsOf(int chestId) const;

    engine::OrderedMap<int, std::vector<ModeChestRewardCfgItem>> _levels;
};
