#pragma once

#include "game/operations/PeriodCfgData.h"

enum class RewardTaskState { Unfinish, CanReceive, Received };

/// A task of an activity: reach an amount, and get the reward.
struct RewardTaskCfgItem {
    engine::Text targetType = "";  // what is counted, such as "VK": see ActivityTarget
    int targetAmount = 0;
    engine::Text reward = "";  // "R-JB:500,LT-ID-C01:3"
    // With which planes the player should do it: "FJ-CA" and a category, or "FJ-ID" and a plane. Only the
    // button that leads there asks for it.
    engine::Text limitType = "";
    engine::Text limitValue = "";
};

/// A time in which an activity has these tasks. They are known by their places in the list.
struct RewardTaskPeriod : BasicActivityCfgPeriod {
    /// The rewards that were taken are bits of a number.
    static constexpr int MostTasks = 31;

    std::vector<RewardTaskCfgItem> taskList;

    void Read(const ConfigRow& row);
};
