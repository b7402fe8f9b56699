#pragma once

#include <map>

#include "game/common/RecordFields.h"

enum class FreeChestState {
    WaitReceive,
    Received,
    Lumet,  // the next gift, whose time has not come yet
    Idle
};

/// One of the day's free gifts.
struct FreeChest {
    int state = 0;             // 0 until the player has received it
    int score = 0;             // points for the score chest
    engine::Text reward = "";  // a text such as "gold:100"
    /// "trunk" for a chest, "BP-A02" for blueprints of this plane, or the name of a CostType.
    engine::Text rewardType = "";
    int rewardAmount = 0;

    void Fields(RecordFields& record);
    engine::Text ToString() const;
};

/// The day's free gifts, numbered from 1. Each becomes available some time after the one before it.
class FreeChestProfile {
public:
    static constexpr const char* ProfileKey = "FreeChest";

    /// A record such as {"day": "2020-01-31", "time": 1580428800, "chest": {"1": {"st": 1, "jf": 5, "rwd":
    /// "gold:100"}}}
    void Fields(RecordFields& record);

    /// The number of the next gift; -1 when the player has received all.
    int CurTargetChestId() const { return curTargetChestId; }
    int MaxChestId() const { return chestDic.empty() ? 0 : chestDic.rbegin()->first; }
    /// `secondsLeft` becomes the time until the next gift can be received.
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
    /// Lets these gifts be those of another day.
    void MoveTo(const engine::Text& today) { day = today; }
    void AddGift(const engine::Text& reward, int score) { chestDic[MaxChestId() + 1] = {0, score, reward}; }
    double LastReceiveTime() const { return lastReceiveTime; }
    /// Whether these are the gifts of a day that is over.
    bool IsStale() const;
    void RequestRefreshFreeChest();

private:
    void FindTarget();

    double lastReceiveTime = 0;  // on the server's clock, in seconds
    engine::Text day = "";
    std::map<int, FreeChest> chestDic;
    int curTargetChestId = -1;
};
