#pragma once

#include "game/operations/LoginRewardProfile.h"

/// The rewards for a new player's first days. Weekly ones follow later.
class RegisterRewardProfile : public LoginRewardProfile {
public:
    /// {"reg": 1577836800, "rcv": 1577923200, "day": 1}
    void Fields(RecordFields& record) {
        record("day", receivedDay).Moment("reg", registerTime).Moment("rcv", lastReceiveTime);
    }

    int NextDay(const engine::DateTime& now, double serverTime) const override;
    std::vector<engine::Text> Rewards() const override;
    /// Whether the weekly rewards have begun.
    bool IsOpenDailyLoginReward(const engine::DateTime& now, double serverTime) const;
    double GetRegisterTime() const { return registerTime; }
    void Register(double serverTime) { registerTime = serverTime; }

    // On the player's device.

    /// The number of the next reward; -1 when he has had all, -2 when he is too late for the others.
    /// `timeToWait` becomes the seconds until he can take it.
    int GetNextRewardDayIdx(double& timeToWait) const { return Next(timeToWait); }
    void ReceiveRegisterReward(int dayIdx) { Receive(dayIdx, "ReceiveRegisterReward", {dayIdx}); }
    bool IsOpenDailyLoginReward() const;

private:
    double registerTime = 0;
};
