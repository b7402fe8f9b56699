/*
 * Reads a period's row: the base's fields first, then a task for each "task" child, in the table's
 * order, since tasks are known by their places.
 */
#include "game/operations/RewardTaskPeriod.h"

using namespace engine;

void RewardTaskPeriod::Read(const ConfigRow& row) {
    BasicActivityCfgPeriod::Read(row);
    row.ForEachRow("task", [this](const ConfigRow& task) {
        taskList.push_back({.targetType = task.Read<Text>("tgt"),
                            .targetAmount = task.Read<int>("amt"),
                            .reward = task.Read<Text>("rwd"),
                            .limitType = task.Read<Text>("lt", ""),
                            .limitValue = task.Read<Text>("lv", "")});
    });
    // Places 0 to 30 use the 31 bits below the sign of a 32-bit int.
    if (std::ssize(taskList) > MostTasks) row.Fail("task", "too many tasks");
}
