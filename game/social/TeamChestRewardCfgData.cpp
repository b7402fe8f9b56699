/*
 * Loads the chest levels into a map sorted by level and answers questions about them. Kills lead
 * to a level, and the level leads to its row; progress and the next level's rewards build on these
 * steps.
 */
#include "game/social/TeamChestRewardCfgData.h"

#include <algorithm>

#include "game/common/DataUtil.h"
#include "game/config/ConfigTable.h"

using namespace engine;

void TeamChestRewardCfgData::LoadConfig() {
    // Rows are gathered apart and moved in at the end, so a reload leaves no old levels behind.
    std::map<int, TeamChestRewardCfgItem> levels;
    ConfigTable("teamChestRewardData").ForEachRow([&](const ConfigRow& level) {
        const auto number = [&](const char* column) { return DataUtil::TryGetInt(level.Value(), column, 0); };
        levels[level.Number()] = {number("rk"), number("JB_Num"), number("XP_Num"), number("LT_Num"),
                                  number("DJ_Val")};
    });
    cfgData = std::move(levels);
}

const TeamChestRewardCfgItem* TeamChestRewardCfgData::GetRewardCfgItemByBonusLevel(int bonusLevel) const {
    const auto found = cfgData.find(bonusLevel);
    return found != cfgData.end() ? &found->second : nullptr;
}

const TeamChestRewardCfgItem* TeamChestRewardCfgData::GetRewardCfgItemByKillAmount(int killAmount) const {
    return GetRewardCfgItemByBonusLevel(GetBonusLevel(killAmount));
}

int TeamChestRewardCfgData::GetBonusLevel(int killAmount) const {
    // Searches from the highest level down, so the first hit is the best one reached. This needs
    // minKill to rise with the level.
    const auto highest = std::find_if(cfgData.rbegin(), cfgData.rend(),
                                      [=](const auto& level) { return level.second.minKill <= killAmount; });
    return highest != cfgData.rend() ? highest->first : 0;
}

int TeamChestRewardCfgData::GetMinKills(int bonusLevel) const {
    if (bonusLevel < 1) return 0;
    const TeamChestRewardCfgItem* level = GetRewardCfgItemByBonusLevel(bonusLevel);
    return level ? level->minKill : Never;
}

int TeamChestRewardCfgData::GetLevelUpNeedKills(int level) const {
    level = std::clamp(level, 0, GetMaxBonusLevel());
    return level == GetMaxBonusLevel() ? Never : GetMinKills(level + 1) - GetMinKills(level);
}

float TeamChestRewardCfgData::CalcBonusLevelProgress(int kills) const {
    kills = std::max(kills, 0);
    const int level = GetBonusLevel(kills);
    // With levels at 10 and 30 kills, 25 kills give (25 - 10) / (30 - 10) = 0.75. At the highest
    // level the divisor is Never, so the result stays near 0.
    return static_cast<float>(kills - GetMinKills(level)) / static_cast<float>(GetLevelUpNeedKills(level));
}

const TeamChestRewardCfgItem& TeamChestRewardCfgData::NextLevel(int level) const {
    static const TeamChestRewardCfgItem none;
    // The upper bound is at least 1, since std::clamp needs ordered bounds. With an empty table
    // the lookup then finds nothing, and the zeroed item is returned.
    const auto* next =
        GetRewardCfgItemByBonusLevel(std::clamp(level + 1, 1, std::max(GetMaxBonusLevel(), 1)));
    return next ? *next : none;
}

int TeamChestRewardCfgData::GetNextLevelGold(int level) const { return NextLevel(level).goldAmt; }
int TeamChestRewardCfgData::GetNextLevelChip(int level) const { return NextLevel(level).chipAmt; }
