/*
 * Holds the player's daily tasks by slot and sends the server the requests about them. A task's
 * state is not stored but follows from its receive time and its progress against the target.
 * Complete derives the target and the reward's contents from the task's id and reward text, so it
 * has to run whenever those change. The requests check the state first, and a flag in the slot
 * keeps them from being sent twice.
 */
#include "game/tasks/CommonTaskProfile.h"

#include <algorithm>

#include "engine/data/Numbers.h"
#include "game/common/DataUtil.h"
#include "game/config/CfgDataCollection.h"
#include "game/player/TimeManager.h"
#include "game/player/net/Client.h"
#include "game/tasks/CommonTaskCfgData.h"

using namespace engine;

namespace {

/// The number for a task that the table lacks, so that it can't be completed.
constexpr int Never = 999999;

}  // namespace

CommonTaskRecordDetail::CommonTaskRecordDetail(int taskId, int interval, Text reward)
    : taskId(taskId), interval(interval), reward(std::move(reward)) {
    Complete();
}

void CommonTaskRecordDetail::Fields(RecordFields& record) {
    record("id", taskId)("cur", current)("itv", interval)("rwd", reward).Moment("rcv", receiveTime);
    // The target and the reward's contents are not in the record, so they are worked out anew from
    // the fields just handled.
    Complete();
}

void CommonTaskRecordDetail::Complete() {
    // Complete can run again on the same object, and the amounts below are added up, so old ones
    // must go first.
    rewardContent.clear();
    const auto* task = CfgDataCollection::GetCommonTaskCfgData().GetCommonTaskCfgDetail(taskId);
    target = task ? task->tgtNum : Never;
    if (!task) return;
    for (const Text& piece : DataUtil::ParseStringList(reward, ',')) {
        const auto parts = DataUtil::ParseStringList(piece, ':');
        // "gold:100,diamond:5" gives gold 100 and diamond 5, and a resource named twice is summed.
        // A piece without a colon is skipped; an amount that can't be read counts as 0.
        if (parts.size() >= 2) rewardContent[parts[0]] += ReadNumber<int>(parts[1]).value_or(0);
    }
}

CommonTaskState CommonTaskRecordDetail::GetCommonTaskState() const {
    // Comes before the progress check, since a task whose reward was taken still has its full
    // count.
    if (receiveTime > 0) return CommonTaskState::Timing;
    return current >= target ? CommonTaskState::WaitReceive : CommonTaskState::ToBeDone;
}

double CommonTaskRecordDetail::GetTimeToNext() const {
    // With an interval of 3600 and a reward taken 600 seconds ago, 3000 are left. Once the time is
    // over it stays at 0.
    return std::max(interval - (TimeManager::InstAC()->ServerTimestamp() - receiveTime), 0.0);
}

float CommonTaskRecordDetail::Progress() const {
    // A target of 0 counts as done, which also avoids dividing by it.
    return target > 0 ? std::clamp(static_cast<float>(current) / static_cast<float>(target), 0.0f, 1.0f) : 1;
}

Text CommonTaskRecordDetail::GetFirstRewardType() const {
    return rewardContent.empty() ? "" : rewardContent.begin()->first;
}
int CommonTaskRecordDetail::GetFirstRewardAmount() const {
    return rewardContent.empty() ? 0 : rewardContent.begin()->second;
}

void CommonTaskProfile::LoadProfile(const Text& json) {
    *this = ReadRecord<CommonTaskProfile>(json);
    // Not part of the record, so it must be set after the assignment above, which overwrites the
    // whole object.
    canReplcaceToday = lastReplaceDay != TimeManager::InstAC()->ClientToday();
}

const CommonTaskRecordDetail* CommonTaskProfile::GetCommonTaskRecordDetail(const Text& slotKey) const {
    const auto found = taskDic.find(slotKey);
    return found != taskDic.end() ? &found->second : nullptr;
}

void CommonTaskProfile::ReceiveCommonTaskReward(const Text& slotKey) {
    const auto slot = taskDic.find(slotKey);
    // The exchange stands last so that the flag is set only when the request really goes out. Put
    // earlier, it would block a slot whose task isn't done yet.
    if (slot == taskDic.end() || slot->second.GetCommonTaskState() != CommonTaskState::WaitReceive ||
        std::exchange(slot->second.requesting, true))
        return;
    Client::Request("ReceiveCommonTaskReward", {slotKey});
}

/// Asks the server once, though pages call this every second.
void CommonTaskProfile::RequestRefreshCommonTask(const Text& slotKey) {
    const auto slot = taskDic.find(slotKey);
    if (slot == taskDic.end() || slot->second.GetCommonTaskState() != CommonTaskState::Timing ||
        slot->second.GetTimeToNext() > 0 || std::exchange(slot->second.requesting, true))
        return;
    Client::Request("RequestRefreshCommonTask", {slotKey});
}

void CommonTaskProfile::ManualReplaceCommonTask(const Text& slotKey) {
    // Uses up the day's replacement at once, before the server answers, so a second tap does
    // nothing.
    if (!std::exchange(canReplcaceToday, false)) return;
    Client::Request("ManualReplaceCommonTask", {slotKey});
    lastReplaceDay = TimeManager::InstAC()->ClientToday();
}

int CommonTaskProfile::GetCanReceiveTaskCount() const {
    return static_cast<int>(std::ranges::count_if(taskDic, [](const auto& slot) {
        return slot.second.GetCommonTaskState() == CommonTaskState::WaitReceive;
    }));
}
