#pragma once

#include "engine/core/OrderedMap.h"
#include "game/common/RecordFields.h"

enum class CommonTaskState {
    ToBeDone,
    WaitReceive,  // it is done, and its reward waits
    Timing,       // the next task comes after a while
    None
};

/// The task in one of the player's slots, and how far he is with it.
class CommonTaskRecordDetail {
public:
    CommonTaskRecordDetail() = default;
    /// A new one. The reward is "gold:100,diamond:5", the interval in seconds.
    CommonTaskRecordDetail(int taskId, int interval, engine::Text reward);

    void Fields(RecordFields& record);

    int taskId = 0;
    int current = 0;
    int interval = 0;  // from the reward to the next task
    engine::Text reward = "";
    double receiveTime = 0;  // of the reward, on the server's clock; 0 before
    int target = 0;
    bool requesting = false;  // the next task
    engine::OrderedMap<engine::Text, int> rewardContent;

    CommonTaskState GetCommonTaskState() const;
    double GetTimeToNext() const;
    /// From 0 to 1.
    float Progress() const;
    /// Empty when there is no reward.
    engine::Text GetFirstRewardType() const;
    int GetFirstRewardAmount() const;

private:
    /// What follows from the table and the reward's text.
    void Complete();
};

/// The player's daily tasks, one in each slot. The server draws them and counts what he does.
class CommonTaskProfile {
public:
    static constexpr const char* ProfileKey = "CommonTask";

    /// {"slot": {"s1": {"id": 3, "cur": 1, "itv": 3600, "rcv": 0, "rwd": "gold:100"}}, "replace":
    /// "2020-01-31"}
    void Fields(RecordFields& record) { record("slot", taskDic)("replace", lastReplaceDay); }
    /// On the player's device, whose day it is.
    void LoadProfile(const engine::Text& json);

    /// None when there is no such slot.
    const CommonTaskRecordDetail* GetCommonTaskRecordDetail(const engine::Text& slotKey) const;
    /// He may have one task a day exchanged, in whichever slot.
    bool CanReplaceToday() const { return canReplcaceToday; }

    // The server is only asked for what is possible. What has changed comes with its answer.
    void ReceiveCommonTaskReward(const engine::Text& slotKey);
    void RequestRefreshCommonTask(const engine::Text& slotKey);
    void ManualReplaceCommonTask(const engine::Text& slotKey);

    int GetCanReceiveTaskCount() const;

    /// An empty one when there is none yet.
    CommonTaskRecordDetail& Slot(const engine::Text& slotKey) { return taskDic[slotKey]; }
    const engine::Text& LastReplaceDay() const { return lastReplaceDay; }
    void CountReplacement(const engine::Text& today) { lastReplaceDay = today; }

private:
    engine::Text lastReplaceDay = "";
    engine::OrderedMap<engine::Text, CommonTaskRecordDetail> taskDic;
    bool canReplcaceToday = false;
};
