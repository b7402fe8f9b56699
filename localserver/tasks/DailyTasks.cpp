/*
 * Keeps a daily task in each slot, counts deeds for them, pays the rewards and draws the next
 * tasks by chance. Count adds to tasks that are ToBeDone, Receive pays one at WaitReceive and
 * notes the time, and once the interval has passed since then, Count draws another. All of this
 * happens in _tasks, which the constructor reads from the player; the public methods store it
 * again at their end.
 */
#include "localserver/tasks/DailyTasks.h"

#include "engine/core/Error.h"
#include "game/common/DataUtil.h"
#include "game/common/RandomUtils.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/GameFuncMgr.h"
#include "game/tasks/CommonTaskCfgData.h"
#include "localserver/player/Reward.h"
#include "localserver/tasks/TaskOfferTable.h"

using namespace engine;

namespace {

// The digit is the slot's number in the task table, by which Draw finds the tasks for it.
constexpr const char* Slots[] = {"s1", "s2", "s3"};

/// None for a task that the table does not have any more.
const CommonTaskCfgDetail* RowOf(const CommonTaskRecordDetail& task) {
    return CfgDataCollection::GetCommonTaskCfgData().GetCommonTaskCfgDetail(task.taskId);
}

/// Whether it is time for the next task.
bool IsOver(const CommonTaskRecordDetail& task, double now) {
    // With a reward received at 1000 and an interval of 600, the next task is due from 1600 on.
    return task.GetCommonTaskState() == CommonTaskState::Timing && now - task.receiveTime >= task.interval;
}

}  // namespace

void DailyTasks::Count(const Deed& deed) {
    if (_player.Level() < GameFuncMgr::DailyTaskLimit()) return;
    for (const Text slot : Slots) {
        // A reference, so after a Draw for this slot it shows the new task. The row has to be
        // looked up after that, or the deed would be counted by the rules of the old one.
        CommonTaskRecordDetail& task = _tasks.Slot(slot);
        if (IsOver(task, deed.time)) Draw(slot);
        const CommonTaskCfgDetail* row = RowOf(task);
        // The new task starts without this deed, unlike one that was due above.
        if (!row)
            Draw(slot);
        else if (task.GetCommonTaskState() == CommonTaskState::ToBeDone)
            task.current += TaskTypes::Count(static_cast<TaskType>(row->typeId), row->cond, deed, _player);
    }
    _player.Set(_tasks);
}

int DailyTasks::Receive(const Text& slot, double now) {
    CommonTaskRecordDetail& task = _tasks.Slot(slot);
    const CommonTaskCfgDetail* row = RowOf(task);
    if (!row || task.GetCommonTaskState() != CommonTaskState::WaitReceive)
        throw Error("no reward in " + slot.Str());
    // The reward was fixed when the task was drawn, so a level gained since then does not change
    // it. Commas part the costs, and a colon parts the two halves of each.
    for (const Cost& reward : DataUtil::ParseCostList(task.reward, ',', ':')) _player.Give(reward);
    // The interval until the next task runs from here.
    task.receiveTime = now;
    _player.Set(_tasks);
    return row->score;
}

void DailyTasks::Replace(const Text& slot, const Text& today) {
    const CommonTaskRecordDetail& task = _tasks.Slot(slot);
    if (!RowOf(task) || task.GetCommonTaskState() != CommonTaskState::ToBeDone)
        throw Error(slot.Str() + " can't be replaced now");
    // The day is kept for all slots together, so one replacement uses up the day for the others,
    // too.
    if (_tasks.LastReplaceDay() == today) throw Error("the player has replaced a task today");
    // Draw throws when no task fits, and the replacement is then not counted.
    Draw(slot);
    _tasks.CountReplacement(today);
    _player.Set(_tasks);
}

/// Draws a task that the player can do, and that he has not just had.
void DailyTasks::Draw(const Text& slot) {
    std::vector<CommonTaskRecordDetail> tasks;
    std::vector<float> shares;
    for (const auto& [id, offer] : TaskOfferTable::Inst()->All()) {
        // Both tables have to know the same ids, since the row is used without a test for null.
        const auto& task = *CfgDataCollection::GetCommonTaskCfgData().GetCommonTaskCfgDetail(id);
        const bool isForHim = "s" + std::to_string(task.slot) == slot.Str() &&
                              offer.firstLevel <= _player.Level() && _player.Level() <= offer.lastLevel;
        // HasTask also looks at the slot that is being filled, which still holds the old task.
        // That keeps the same task from coming twice in a row.
        if (!isForHim || HasTask(task.name) ||
            !TaskTypes::IsPossible(static_cast<TaskType>(task.typeId), task.cond, _player))
            continue;
        tasks.emplace_back(id, offer.interval, Reward::Useful(_player, offer.reward));
        // The share at an index belongs to the task at the same index, so the two lists have to
        // grow together.
        shares.push_back(static_cast<float>(task.prob));
    }
    const auto drawn = RandomUtils::RandomChoose(tasks, shares, 1, true);
    if (drawn.empty()) throw Error("there is no task for " + slot.Str());
    _tasks.Slot(slot) = drawn[0];
}

bool DailyTasks::HasTask(const Text& name) const {
    return std::ranges::any_of(Slots, [&](const char* slot) {
        // A slot without a task, or with one that has left the table, matches no name.
        const CommonTaskRecordDetail* task = _tasks.GetCommonTaskRecordDetail(slot);
        const CommonTaskCfgDetail* row = task ? RowOf(*task) : nullptr;
        return row && row->name == name;
    });
}
