#pragma once

#include "game/common/RecordFields.h"
#include "game/operations/EarnedRewards.h"
#include "game/operations/RewardTaskCfgData.h"

/// How far the player is in a period with tasks, or on one of its days where tasks are daily.
struct RewardTaskProgress {
    int id = 0;                 // of the period
    double lastUpdateTime = 0;  // when it began, in seconds of the server's clock
    int receiveMask = 0;        // a bit for each task whose reward he has taken
    std::map<engine::Text, int> amountDic;

    /// {"tm": 1577836800, "id": 3, "rcv": 5, "amt": {"VK": 12}}. The time says which day it was, so it stays
    /// as it is when the clock is set right.
    void Fields(RecordFields& record) {
        record("tm", lastUpdateTime)("id", id)("rcv", receiveMask)("amt", amountDic);
    }
    friend bool operator==(const RewardTaskProgress&, const RewardTaskProgress&) = default;
};

/// How far the player is in an activity with tasks, and which rewards he has taken. The server counts.
class CommonRewardTaskProfile : public EarnedRewards {
public:
    /// The latest progress, and the others: {"tm": 1577836800, …, "old": []}
    void Fields(RecordFields& record);

    /// Counts something if a task that is open then asks for it. The time is on the player's clock, and in
    /// seconds of the server's.
    void Count(const engine::Text& targetType, int amount, const engine::DateTime& now, double serverTime);
    /// Notes that he has taken the reward of this period's task. False when he hasn't earned it or has had
    /// it. Daily tasks pay once for each day, the first one first.
    bool Take(int period, int task);

    // On the player's device.

    /// Of a task in the open period.
    RewardTaskState GetActivePeriodTaskState(int index);
    int GetActivePeriodTaskCompletedAmount(const engine::Text& targetType);
    /// Takes the reward, and asks the server for it. Does nothing when it can't be had now.
    void ReceiveActivePeriodReward(int index);
    engine::Text KeptFrom() override;
    void ReceiveKept() override;

    // Which activity it is.
    virtual const CommonActivityRwdCfgData& Table() const = 0;
    virtual bool NeedResetEveryDay() const = 0;
    /// The request for a reward; its values are the period's id and the task's place.
    virtual const char* Request() const = 0;

private:
    RewardTaskProgress* At(const engine::DateTime& now, double serverTime);
    void ForgetOldest();
    RewardTaskState StateOf(const RewardTaskProgress& progress, int task) const;
    int FindDue(const RewardTaskProgress& progress) const;
    const RewardTaskProgress* Current();
    const RewardTaskProgress* FindKept();
    void Receive(int period, int task);

    std::vector<RewardTaskProgress> _progress;  // the latest last
};

class DailyFestivalFightRwdProfile : public CommonRewardTaskProfile {
public:
    const CommonActivityRwdCfgData& Table() const override;
    bool NeedResetEveryDay() const override { return true; }
    const char* Request() const override { return "ReceiveDailyFFRwd"; }
};
class SumFestivalFightRwdProfile : public CommonRewardTaskProfile {
public:
    const CommonActivityRwdCfgData& Table() const override;
    bool NeedResetEveryDay() const override { return false; }
    const char* Request() const override { return "ReceiveSumFFRwd"; }
};
class BigFightRwdProfile : public CommonRewardTaskProfile {
public:
    const CommonActivityRwdCfgData& Table() const override;
    bool NeedResetEveryDay() const override { return false; }
    const char* Request() const override { return "ReceiveBigFightRwd"; }
};
class DailyRechargeRwdProfile : public CommonRewardTaskProfile {
public:
    const CommonActivityRwdCfgData& Table() const override;
    bool NeedResetEveryDay() const override { return true; }
    const char* Request() const override { return "ReceiveDailyRechargeRwd"; }
};
class SumRechargeRwdProfile : public CommonRewardTaskProfile {
public:
    const CommonActivityRwdCfgData& Table() const override;
    bool NeedResetEveryDay() const override { return false; }
    const char* Request() const override { return "ReceiveSumRechargeRwd"; }
};
class DailyConsumeRwdProfile : public CommonRewardTaskProfile {
public:
    const CommonActivityRwdCfgData& Table() const override;
    bool NeedResetEveryDay() const override { return true; }
    const char* Request() const override { return "ReceiveDailyConsumeRwd"; }
};
class SumConsumeRwdProfile : public CommonRewardTaskProfile {
public:
    const CommonActivityRwdCfgData& Table() const override;
    bool NeedResetEveryDay() const override { return false; }
    const char* Request() const override { return "ReceiveSumConsumeRwd"; }
};
