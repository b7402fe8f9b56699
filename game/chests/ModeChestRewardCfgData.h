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

/// The content of the chests of battle events: modeChestReward.json. They grow with each victory in the
/// event.
class ModeChestRewardCfgData : public ICfgData {
public:
    /// Empty for a level that the chest lacks.
    ModeChestCfgContent GetModeChestTotalReward(int chestId, int chestLevel) const;
    /// What the next level adds to the content. For scripts.
    ModeChestCfgContent GetChestUpgradeRewardDiff(int chestId, int chestLevel) const;
    // For a chest that the table lacks these are 99 and 0.
    int GetMinChestLevel(int chestId) const;
    int GetMaxChestLevel(int chestId) const;

    void LoadConfig() override;

private:
    const std::vector<ModeChestRewardCfgItem>& LevelsOf(int chestId) const;

    engine::OrderedMap<int, std::vector<ModeChestRewardCfgItem>> _levels;
};
