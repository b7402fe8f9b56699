#pragma once

#include "engine/data/DateTime.h"
#include "game/common/RecordFields.h"

enum class DailyPeriodRwdState { TimeNotArrived, CanReceive, Received, Passed };

/// Which of the day's rewards the player has taken that are there at certain hours. Times are on the player's
/// clock, and in seconds of the server's.
class DailyPeriodRwdProfile {
public:
    /// {"tm": 1577836800, "rcv": 5}
    void Fields(RecordFields& record) { record("rcv", receiveMask).Moment("tm", lastReceiveTime); }

    DailyPeriodRwdState GetState(int periodId, const engine::DateTime& now, double serverTime) const;
    /// Notes that the reward was taken.
    void Take(int periodId, const engine::DateTime& now, double serverTime);

    // On the player's device.

    DailyPeriodRwdState GetPeriodState(int periodId) const;
    /// Takes the reward, and asks the server for it. Does nothing when it can't be had now.
    void ReceiveDailyPeriodRwd(int periodId);

private:
    int TakenOn(const engine::DateTime& now, double serverTime) const;

    double lastReceiveTime = 0;
    int receiveMask = 0;  // a bit for each reward of that day
};
