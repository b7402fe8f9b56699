#pragma once

#include "engine/data/DateTime.h"
#include "game/common/RecordFields.h"

/// Base of records with rewards for logging in: one a day, in their order. Times are on the player's clock,
/// and in seconds of the server's.
class LoginRewardProfile {
public:
    virtual ~LoginRewardProfile() = default;

    /// The number of the last reward that he has taken, from 1 on; 0 for none. For scripts.
    int ReceivedDay() const { return receivedDay; }
    /// The number of the next reward, today's or tomorrow's; below 1 when there is none.
    virtual int NextDay(const engine::DateTime& now, double serverTime) const = 0;
    /// Of each day, such as "R-JB:300".
    virtual std::vector<engine::Text> Rewards() const = 0;
    /// Whether he can take this reward now.
    bool IsDue(int day, const engine::DateTime& now, double serverTime) const;
    void Take(int day, double serverTime);

    // On the player's device.

    /// The number of the next reward; below 1 when there is none. `timeToWait` becomes the seconds until he
    /// can take it.
    int Next(double& timeToWait) const;
    /// Whether there is nothing more for him today.
    bool HasReceivedToday() const;

protected:
    /// Takes the reward if he can have it now, and asks the server for it with these values. False when he
    /// can't.
    bool Receive(int day, const char* request, const engine::Json::List& values);

    int receivedDay = 0;
    double lastReceiveTime = 0;

private:
    bool HasTakenOn(const engine::DateTime& now, double serverTime) const;
};
