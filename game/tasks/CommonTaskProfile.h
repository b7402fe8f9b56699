#pragma once

#include "engine/core/OrderedMap.h"
#include "game/common/RecordFields.h"

enum class CommonTaskState {
    ToBeDone,
    WaitReceive,  // the task is done, and its reward can be taken
    Timing,       // the next task comes after some time
    None
};

/// The task in one of the player's slots, and his progress.
class CommonTaskRecordDetail {
public:
    CommonTaskRecordDetail() = default;
    /// A new task. The reward is a text such as "gold:100,diamond:5", the interval is in seconds.
    CommonTaskRecordDetail(int taskId, int interval, engine::Text reward);

    void Fields(RecordFields& record);

    int taskId = 0;
    int current = 0;
    int interval = 0;  // time between the reward and the next task
    engine::Text reward = "";
    double receiveTime = 0;  // when the reward was taken, on the server's clock; 0 before that
    int target = 0;
    bool requesting = false;  // whether the server was asked for the reward, or for the next task
    engine::OrderedMap<engine::Text, int> rewardContent;

    CommonTaskState GetCommonTaskState() const;
    double GetTimeToNext() const;
    /// The progress from 0 to 1.
    float Progress() const;
    /// The first resource of the reward; empty when there is none.
    engine::Text GetFirstRewardType() const;
    int GetFirstRewardAmount() const;

private:
    /// Fills in what the table and the reward's text say.
    void Complete();
};

/// The player's daily tasks, one in each slot. The server draws them and counts the player's progress.
class CommonTaskProfile {
public:
    static constexpr const char* ProfileKey = "CommonTask";

    /// A record such as {"slot": {"s1": {"id": 3, "cur": 1, "itv": 3600, "rcv": 0, "rwd": "gold:100"}},
    /// "replace": "2020-01-31"}
    void Fields(RecordFields& record) { record("slot", taskDic)("replace", lastReplaceDay); }
    /// Takes the record over on the player's device, which knows whether a task was replaced today.
    void LoadProfile(const engine::Text& json);

    /// None when there is no such slot.
    const CommonTaskRecordDetail* GetCommonTaskRecordDetail(const engine::Text& slotKey) const;
    /// Whether the player can still exchange a task today. He can do that once a day.
    bool CanReplaceToday() const { return canReplcaceToday; }

    // These ask the server, unless the request is impossible. Its answer has the changes.
    void ReceiveCommonTaskReward(const engine::Text& slotKey);
    void RequestRefreshCommonTask(const engine::Text& slotKey);
    void ManualReplaceCommonTask(const engine::Text& slotKey);

    int GetCanReceiveTaskCount() const;

    /// The task in this slot; a new one without a task's id when there is none yet.
    CommonTaskRecordDetail& Slot(const engine::Text& slotKey) { return taskDic[slotKey]; }
    const engine::Text& LastReplaceDay() const { return lastReplaceDay; }
    void CountReplacement(const engine::Text& today) { lastReplaceDay = today; }

private:
    engine::Text lastReplaceDay = "";
    engine::OrderedMap<engine::Text, CommonTaskRecordDetail> taskDic;
    bool canReplcaceToday = false;
};
