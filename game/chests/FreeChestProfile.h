#pragma once

#include <map>

#include "game/common/RecordFields.h"

enum class FreeChestState {
    WaitReceive,
    Received,
    Lumet,  // the next one, but not yet
    Idle
};

/// One of the day's free gifts.
struct FreeChest {
    int state = 0;             // 0 until he has received it
    int score = 0;             // for the score chest
    engine::Text reward = "";  // "gold:100"
    /// "trunk" is a chest, "BP-A02" blueprints of this plane; else the name of a CostType.
    engine::Text rewardType = "";
    int rewardAmount = 0;

    void Fields(RecordFields& record);
    engine::Text ToString() const;
};

/// The day's free gifts, numbered from 1. They come one after another, each a while after the one before.
class FreeChestProfile {
public:
    static constexpr const char* ProfileKey = "FreeChest";

    /// {"day": "2020-01-31", "time": 1580428800, "chest": {"1": {"st": 1, "jf": 5, "rwd": "gold:100"}}}
    void Fields(RecordFields& record);

    /// The gift that is next; -1 when he has received all.
    int CurTargetChestId() const { return curTargetChestId; }
    int MaxChestId() const { return chestDic.empty() ? 0 : chestDic.rbegin()->first; }
    /// Also how many seconds are left until the next one can be received.
    FreeChestState GetFreeChestState(int id, double& secondsLeft) const;
    FreeChestState GetFreeChestStateBrief(int id) const;
    /// None when there is no such gift.
    const FreeChest* GetFreeChest(int id) const;
    void ReceiveFreeChest(int id);
    void CountReceived(int id, double now);

    bool IsInFreeChestDay() const;
    bool AnyChestCanReceive() const;
    const engine::Text& Day() const { return day; }
    /// A new day begins without gifts.
    void BeginDay(const engine::Text& today);
    void AddGift(const engine::Text& reward, int score) { chestDic[MaxChestId() + 1] = {0, score, reward}; }
    double LastReceiveTime() const { return lastReceiveTime; }
    /// Whether these are the gifts of another day.
    bool IsStale() const;
    void RequestRefreshFreeChest();

private:
    void FindTarget();

    double lastReceiveTime = 0;  // on the server's clock
    engine::Text day = "";
    std::map<int, FreeChest> chestDic;
    int curTargetChestId = -1;
};
