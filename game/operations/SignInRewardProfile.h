#pragma once

#include "game/operations/LoginRewardProfile.h"

/// The rewards of the player's week. The server chooses them, and begins each week.
class SignInRewardProfile : public LoginRewardProfile {
public:
    /// {"day": 3, "sch": 1, "tm": 1577836800, "week": "2020-01-06"}
    void Fields(RecordFields& record) {
        record("day", receivedDay)("sch", rewardScheme)("week", week).Moment("tm", lastReceiveTime);
    }

    int NextDay(const engine::DateTime& now, double serverTime) const override;
    std::vector<engine::Text> Rewards() const override;
    /// The number of this week's list of rewards.
    int RewardScheme() const { return rewardScheme; }
    /// The Monday on which the week began: "2020-01-06".
    const engine::Text& Week() const { return week; }
    void BeginWeek(const engine::Text& monday, int scheme);

    // On the player's device.

    /// The number of the next reward; -1 when this week has no more. `timeToWait` becomes the seconds until
    /// he can take it.
    int GetActiveRewardDayIdx(double& timeToWait) const { return Next(timeToWait); }
    void ReceiveSignInRwd(int dayIdx) { Receive(dayIdx, "ReceiveSignInRwd", {dayIdx}); }
    /// When a new week has begun, asks the server for it. Until then there are no rewards.
    void TryRequestRefreshIfStale();

private:
    int rewardScheme = 0;
    engine::Text week = "";
};
