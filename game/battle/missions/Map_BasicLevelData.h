#pragma once

#include "game/config/ConfigTable.h"

/// What all missions on the world map have.
struct Map_BasicLevelData {
    int level = 0;
    float rewardScale = 1;  // of the gold for each enemy
    int time = 0;           // seconds
    std::vector<Cost> reward;

    void ReadReward(const ConfigRow& row);
};
