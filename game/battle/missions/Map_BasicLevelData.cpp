/*
 * Reads the reward scale, time and costs from a row; level stays untouched.
 */
#include "game/battle/missions/Map_BasicLevelData.h"

void Map_BasicLevelData::ReadReward(const ConfigRow& row) {
    rewardScale = static_cast<float>(row.Read<int>("rScale"));
    time = row.Read<int>("time");
    reward = row.ReadCosts("rwd");
}
