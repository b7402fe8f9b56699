#pragma once

#include "game/config/ConfigTable.h"

/// What the levels of all missions on the world map have in common.
struct Map_BasicLevelData {
    int level = 0;
    float rewardScale = 1;  // multiplies the gold for each enemy
    int time = 0;           // seconds
    std::vector<Cost> reward;

    void ReadReward(const ConfigRow& row);
};
