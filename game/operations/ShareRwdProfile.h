#pragma once

#include "game/common/RecordFields.h"
#include "game/operations/FestivalShareCfgData.h"
#include "game/operations/RewardTaskPeriod.h"

/// How often the player has shared pictures of his planes today, and whether he has had the day's reward. The
/// server counts. Times are on the player's clock, and in seconds of the server's.
class ShareRwdProfile {
public:
    virtual ~ShareRwdProfile() = default;

    /// {"tm": 1577836800, "amt": 2, "tc": 7, "rcv": 1}
    void Fields(RecordFields& record) {
        record("amt", count)("tc", totalCount)("rcv", received).Moment("tm", lastShareTime);
    }

    /// What is asked at this time, and what for; none while the activity is closed.
    virtual const RewardSharePeriod* GetActivePeriod(const engine::DateTime& now) const = 0;
    RewardTaskState GetState(const engine::DateTime& now, double serverTime) const;
    void Count(const engine::DateTime& now, double serverTime);
    /// Notes that the day's reward was taken.
    void Take() { received = true; }

    // On the player's device.

    RewardTaskState GetActivePeriodTaskState() const;
    int GetTodaySharedCount() const;
    int GetTotalSharedCount() const { return totalCount; }  // for scripts
    /// Takes the reward, and asks the server for it. Does nothing when it can't be had now.
    void ReceiveActivePeriodReward();

protected:
    virtual const char* Request() const = 0;

    int id = 0;  // of the period to which the counts belong

private:
    int CountOn(const engine::DateTime& now, double serverTime) const;

    double lastShareTime = 0;
    int count = 0;  // on the day of the last share
    int totalCount = 0;
    bool received = false;
};

/// The first share of each day brings something.
class DailyShareProfile : public ShareRwdProfile {
public:
    const RewardSharePeriod* GetActivePeriod(const engine::DateTime& now) const override;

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

protected:
    const char* Request() const override { return "ReceiveFestivalShareRwd"; }
};
