/*
 * Keeps a task in each of three slots of the "CommonTask" record and leads it through its stages.
 * Count raises "cur" towards the target in the table, Receive pays the reward and writes the time
 * into "rcv", and DrawNext brings a new task once "itv" seconds have passed since then. Replace
 * exchanges an unfinished task, once a day. A freshly drawn task has neither "cur" nor "rcv"; both
 * then read as 0.
 */
#include "localserver/DailyTasks.h"

#include "engine/core/Error.h"
#include "game/common/DataUtil.h"
#include "game/common/RandomUtils.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/ConfigTable.h"
#include "game/config/GameFuncMgr.h"

using namespace engine;

namespace {

constexpr const char* Slots[] = {"s1", "s2", "s3"};

/// None for a task that the table does not have any more.
const CommonTaskCfgDetail* RowOf(const Json& task) {
    return CfgDataCollection::GetCommonTaskCfgData().GetCommonTaskCfgDetail(
        DataUtil::TryGetInt(task, "id", 0));
}

bool IsReceived(const Json& task) { return DataUtil::TryGetInt(task, "rcv", 0) > 0; }
// The task must have a row in the table, so callers test RowOf first.
bool IsDone(const Json& task) { return DataUtil::TryGetInt(task, "cur", 0) >= RowOf(task)->tgtNum; }

}  // namespace

void DailyTasks::Count(const Deed& deed) {
    if (_player.Level() < GameFuncMgr::DailyTaskLimit()) return;
    for (const Text slot : Slots) {
        Json task = At(slot);
        const CommonTaskCfgDetail* row = RowOf(task);
        if (!row) {
            // The slot gets a task that the table knows. The present deed doesn't count for it.
            Draw(slot);
        } else if (!IsReceived(task) && !IsDone(task)) {
            const int done = TaskTypes::Count(static_cast<TaskType>(row->typeId), row->cond, deed, _player);
            if (done == 0) continue;
            // This can go beyond the target, which is why IsDone compares with >=.
            task.Set("cur", DataUtil::TryGetInt(task, "cur", 0) + done);
            Set(slot, std::move(task));
        }
    }
}

int DailyTasks::Receive(const Text& slot, double now) {
    Json task = At(slot);
    // The order matters: IsDone reads the row, and must not be reached without one.
    if (!RowOf(task) || IsReceived(task) || !IsDone(task)) throw Error("no reward in " + slot.Str());
    // The reward was copied into the task when it was drawn, while the target and the points are
    // read from the table each time.
    for (const Cost& reward : DataUtil::ParseCostList(task["rwd"].ToText(), ',', ':')) _player.Give(reward);
    // This also marks the task as received, so the reward can't be had twice.
    task.Set("rcv", static_cast<int64_t>(now));
    Set(slot, task);
    return RowOf(task)->score;
}

void DailyTasks::DrawNext(const Text& slot, double now) {
    const Json& task = At(slot);
    // With "rcv" = 1000 and "itv" = 600, a new task can be drawn from 1600 on.
    if (!IsReceived(task) || now - DataUtil::TryGetInt(task, "rcv", 0) < DataUtil::TryGetInt(task, "itv", 0))
        throw Error("no new task yet for " + slot.Str());
    Draw(slot);
}

void DailyTasks::Replace(const Text& slot, const Text& today) {
    const Json& task = At(slot);
    if (!RowOf(task) || IsReceived(task) || IsDone(task)) throw Error(slot.Str() + " can't be replaced now");
    if (_player["CommonTask"]["replace"] == today) throw Error("the player has replaced a task today");
    Draw(slot);
    // Written after the draw, which throws when it finds no task, so a failed attempt doesn't use
    // up the day's replacement.
    _player.Set("CommonTask", "replace", today);
}

void DailyTasks::Set(const Text& slot, Json task) {
    // Changes one slot in a copy of them all and writes that back, so the other slots keep their
    // tasks.
    Json tasks = _player["CommonTask"]["slot"];
    tasks.Set(slot, std::move(task));
    _player.Set("CommonTask", "slot", std::move(tasks));
}

/// Draws a task that the player can do, and that he has not just had.
void DailyTasks::Draw(const Text& slot) {
    const ConfigTable table("commonTask");
    std::vector<Json> tasks;
    std::vector<float> shares;
    table.ForEachRow([&](const ConfigRow& row) {
        const auto& task = *CfgDataCollection::GetCommonTaskCfgData().GetCommonTaskCfgDetail(row.Number());
        // A task with slot 2 belongs to "s2". Both ends of the level range are included.
        const bool isForHim = "s" + std::to_string(task.slot) == slot.Str() &&
                              row.Read<int>("from") <= _player.Level() &&
                              _player.Level() <= row.Read<int>("to");
        // HasTask also sees the task that is still in this slot, so the same one can't follow
        // itself, nor stand in two slots.
        if (!isForHim || HasTask(task.name) ||
            !TaskTypes::IsPossible(static_cast<TaskType>(task.typeId), task.cond, _player))
            return;
        tasks.push_back(Json::Object{
            {"id", row.Number()}, {"itv", row.Read<int>("itv")}, {"rwd", row.Read<Text>("reward")}});
        shares.push_back(static_cast<float>(task.prob));
    });
    const auto drawn = RandomUtils::RandomChoose(tasks, shares, 1, true);
    if (drawn.empty()) throw Error("there is no task for " + slot.Str());
    Set(slot, drawn[0]);
}

bool DailyTasks::HasTask(const Text& name) const {
    return std::ranges::any_of(Slots, [&](const char* slot) {
        const CommonTaskCfgDetail* row = RowOf(At(slot));
        // Compares names and not ids, so rows that share a name count as the same task.
        return row && row->name == name;
    });
}
