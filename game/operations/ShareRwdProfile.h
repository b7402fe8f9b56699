#pragma once

#include "game/common/RecordFields.h"
#include "game/operations/EarnedRewards.h"
#include "game/operations/FestivalShareCfgData.h"
#include "game/operations/RewardTaskPeriod.h"

/// How often the player has shared pictures of his planes today, and whether he has had the day's reward. The
/// server counts. Times are on the player's clock, and in seconds of the server's.
class ShareRwdProfile : public EarnedRewards {
public:
    /// {"tm": 1577836800, "amt": 2, "tc": 7, "rcv": 1}
    void Fields(RecordFields& record) {
        record("amt", count)("tc", totalCount)("rcv", received).Moment("tm", lastShareTime);
    }

    /// What is asked at this time, and what for; none while the activity is closed.
    virtual const RewardSharePeriod* GetActivePeriod(const engine::DateTime& now) const = 0;
    void Count(const engine::DateTime& now, double serverTime);
    /// The period of his last share; none when he has never shared anything.
    virtual const RewardSharePeriod* LastPeriod() const = 0;
    /// Notes that he has taken the reward for the day of his last share. False when he hasn't earned it or
    /// has had it.
    bool Take();

    // On the player's device.

    RewardTaskState GetActivePeriodTaskState() const;
    int GetTodaySharedCount() const;
    int GetTotalSharedCount() const { return totalCount; }  // for scripts
    /// Takes the reward, and asks the server for it. Does nothing when it can't be had now.
    void ReceiveActivePeriodReward();
    engine::Text KeptFrom() override;
    void ReceiveKept() override;

protected:
    virtual const char* Request() const = 0;

    int id = 0;  // of the period to which the counts belong

private:
    int CountOn(const engine::DateTime& now, double serverTime) const;
    bool IsDue() const;

    double lastShareTime = 0;
    int count = 0;  // on the day of the last share
    int totalCount = 0;
    bool received = false;
};

/// The first share of each day brings something.
class DailyShareProfile : public ShareRwdProfile {
public:
    const RewardSharePeriod* GetActivePeriod(const engine::DateTime& now) const override;
    const RewardSharePeriod* LastPeriod() const override { return GetActivePeriod({}); }

protected:
    const char* Request() const override { return "ReceiveDailyShareRwd"; }
};

class FestivalShareProfile : public ShareRwdProfile {
public:
    /// As above, and the festival: {"id": 101}
    void Fields(RecordFields& record) {
        ShareRwdProfile::Fields(record);
        record("id", id);
    }
    const RewardSharePeriod* GetActivePeriod(const engine::DateTime& now) const override;
    const RewardSharePeriod* LastPeriod() const override;

protected:
    const char* Request() const override { return "ReceiveFestivalShareRwd"; }
};
