/*
 * Loads the new players' rewards by day, along with how many there are and how long they can be
 * had.
 */
#include "game/operations/RegisterRewardCfgData.h"

#include "engine/core/FindOr.h"
#include "game/common/DataUtil.h"
#include "game/config/ConfigTable.h"

using namespace engine;

Text RegisterRewardCfgData::GetRewardStr(int dayIdx) const { return FindOr(rewardDic, dayIdx, ""); }

void RegisterRewardCfgData::LoadConfig() {
    const ConfigTable table("registerReward");
    std::map<int, Text> rewards;
    // The row's number is the day, so days are looked up by key and may have gaps.
    table.ForEachRow("reward", [&](const ConfigRow& day) { rewards[day.Number()] = day.Value().ToText(); });
    rewardDays = DataUtil::TryGetInt(table.Root(), "open", 0);
    maxAppearDays = DataUtil::TryGetInt(table.Root(), "max", 0);
    rewardDic = std::move(rewards);
}
