/*
 * Loads the content of each chest by level and answers lookups by chest and level. The lookups all
 * go through LevelsOf, which yields an empty list for an unknown chest, so none of them needs a
 * check of its own.
 */
#include "game/chests/ModeChestRewardCfgData.h"

#include <algorithm>

#include "game/common/DataUtil.h"
#include "game/config/ConfigTable.h"

using namespace engine;

namespace {

ModeChestRewardCfgItem ReadLevel(const ConfigRow& level) {
    const auto number = [&level](const char* column) {
        return DataUtil::TryGetInt(level.Value(), column, 0);
    };
    // The order must match the fields of ModeChestCfgContent: blueprints, gold, chips. A column
    // that is absent counts as 0.
    return {level.Number(), {number("LT_Num"), number("JB_Num"), number("XP_Num")}};
}

}  // namespace

void ModeChestRewardCfgData::LoadConfig() {
    OrderedMap<int, std::vector<ModeChestRewardCfgItem>> chests;
    const ConfigTable table("modeChestReward");
    table.ForEachRow([&](const ConfigRow& chest) {
        auto& levels = chests[chest.Number()];
        // The chest's name leads to its nested rows, one for each level.
        table.ForEachRow(chest.Name(), [&](const ConfigRow& level) { levels.push_back(ReadLevel(level)); });
    });
    _levels = std::move(chests);
}

const std::vector<ModeChestRewardCfgItem>& ModeChestRewardCfgData::LevelsOf(int chestId) const {
    // Static, because the function returns a reference that must outlive the call.
    static const std::vector<ModeChestRewardCfgItem> none;
    const auto levels = _levels.find(chestId);
    return levels != _levels.end() ? levels->second : none;
}

ModeChestCfgContent ModeChestRewardCfgData::GetModeChestTotalReward(int chestId, int chestLevel) const {
    const auto& levels = LevelsOf(chestId);
    const auto found = std::ranges::find(levels, chestLevel, &ModeChestRewardCfgItem::chestLevel);
    return found != levels.end() ? found->content : ModeChestCfgContent();
}

ModeChestCfgContent ModeChestRewardCfgData::GetChestUpgradeRewardDiff(int chestId, int chestLevel) const {
    // If level 1 holds 100 gold and level 2 holds 250, the difference for level 1 is 150.
    return GetModeChestTotalReward(chestId, chestLevel + 1) - GetModeChestTotalReward(chestId, chestLevel);
}

int ModeChestRewardCfgData::GetMinChestLevel(int chestId) const {
    // The start value is also a ceiling: levels above 99 would not show in the result.
    int lowest = 99;
    for (const auto& level : LevelsOf(chestId)) lowest = std::min(lowest, level.chestLevel);
    return lowest;
}

int ModeChestRewardCfgData::GetMaxChestLevel(int chestId) const {
    int highest = 0;
    for (const auto& level : LevelsOf(chestId)) highest = std::max(highest, level.chestLevel);
    return highest;
}
