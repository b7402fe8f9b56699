#pragma once

#include "game/operations/LoginRewardProfile.h"

/// The rewards for logging in during a festival.
class FestivalLoginRwdProfile : public LoginRewardProfile {
public:
    /// {"id": 1, "tm": 1577836800, "day": 3}
    void Fields(RecordFields& record) { record("id", id)("day", receivedDay).Moment("tm", lastReceiveTime); }

    /// Begins anew when another festival is open than the record's, or none.
    void Renew(const engine::DateTime& now);
    int NextDay(const engine::DateTime& now, double serverTime) const override;
    std::vector<engine::Text> Rewards() const override;
    int FestivalId() const { return id; }

    // On the player's device.

    /// The number of the next reward; -1 when there is no festival, -2 when he has had all. `timeToWait`
    /// becomes the seconds until he can take it.
    int GetActiveRewardDayIdx(double& timeToWait);
    void ReceiveFestivalLoginRwd(int dayIdx);

private:
    int id = 0;  // of the festival
};
