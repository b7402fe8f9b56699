#pragma once

#include "game/common/RecordFields.h"
#include "game/operations/RewardTaskCfgData.h"

/// How far the player is in an activity with tasks, and which rewards he has taken. The server counts.
class CommonRewardTaskProfile {
public:
    virtual ~CommonRewardTaskProfile() = default;

    /// {"tm": 1577836800, "id": 3, "rcv": 5, "amt": {"VK": 12}}
    void Fields(RecordFields& record) {
        record("id", id)("rcv", receiveMask)("amt", amountDic).Moment("tm", lastUpdateTime);
    }

    /// Begins anew when another period is open than the record's, or none, or at a new day where tasks are
    /// daily. The time is on the player's clock, and in seconds of the server's.
    void Renew(const engine::DateTime& now, double serverTime);
    /// Of a task in the open period.
    RewardTaskState GetTaskState(int index) const;
    /// Whether the reward of this period's task can be taken now.
    bool IsDue(int period, int index) const {
        return id == period && GetTaskState(index) == RewardTaskState::CanReceive;
    }
    int GetActivePeriodTaskCompletedAmount(const engine::Text& targetType) const;
    /// Counts something if a task of the open period asks for it.
    void Count(const engine::Text& targetType, int amount);
    /// Notes that the reward was taken.
    void Take(int index) { receiveMask |= 1 << index; }

    // On the player's device.

    RewardTaskState GetActivePeriodTaskState(int index);
    /// Takes the reward, and asks the server for it. Does nothing when it can't be had now.
    void ReceiveActivePeriodReward(int index);

    // Which activity it is.
    virtual const CommonActivityRwdCfgData& Table() const = 0;
    virtual bool NeedResetEveryDay() const = 0;
    /// The request for a reward; its values are the period's id and the task's place.
    virtual const char* Request() const = 0;

    /// None while the activity is closed.
    const RewardTaskPeriod* Period() const { return id > 0 ? Table().GetPeriod(id) : nullptr; }

private:
    double lastUpdateTime = 0;  // when the record began, in seconds of the server's clock
    int id = 0;                 // of its period
    int receiveMask = 0;        // a bit for each task
    std::map<engine::Text, int> amountDic;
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
