#pragma once

#include "engine/data/DateTime.h"
#include "game/common/RecordFields.h"
#include "game/operations/RewardTaskPeriod.h"

/// The player's level fund. The server opens it, and counts what he buys.
class FundationProfile {
public:
    /// {"et": 1577836800, "tg": 9.9, "amt": 4.99, "st": 0, "rcv": 5}
    void Fields(RecordFields& record) {
        record("et", expireTime)("tg", targetAmt)("amt", amount)("st", state)("rcv", rcv);
    }

    // Times are in seconds of the server's clock.

    bool IsOpen(double serverTime) const { return state != Closed && expireTime > serverTime; }
    /// Whether he has bought enough: from then on the fund pays.
    bool AchieveRechargeTarget() const { return state == Paid; }
    float GetTargetAmt() const { return targetAmt; }
    float GetCurrentRechargeAmount() const { return amount; }
    /// Whether the fund has something for him, if he has bought enough. It pays for the most medals that he
    /// ever had: he may lose some before he takes the reward.
    RewardTaskState GetTaskState(int taskId, int level, int mostMedals) const;

    // On the server.

    bool HasBegun() const { return expireTime > 0; }
    void Begin(double serverTime);
    /// Counts what he has bought. With enough, the fund stays open for as long as it takes him.
    void Recharge(float price);
    /// Notes that the reward was taken. The last one closes the fund.
    void Take(int taskId);
    /// Lets a fund that was opened while the clock was ahead close earlier.
    void Correct(const ClockChange& clock);

    // On the player's device.

    bool IsOpen() const;
    engine::DateTime GetStartTime() const;
    engine::DateTime GetEndTime() const;
    RewardTaskState GetTaskState(int taskId) const;
    /// Asks the server for a reward.
    void ReceiveReward(int taskId) const;

private:
    enum State { Open, Paid, Closed };

    int expireTime = 0;
    float targetAmt = 0;  // real money, as the amount
    float amount = 0;
    int state = Open;
    int rcv = 0;  // a bit for each reward that he has taken
};
