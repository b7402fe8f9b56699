#pragma once

#include "localserver/Requests.h"

class LoginRewardProfile;

/// Requests for the rewards that a player gets for logging in every day.
class LoginRewardRequests : public Requests {
public:
    void ReceiveSignInRwd(int day);
    /// Does no more than any request, which begins a new week. The game waits for the answer to this one.
    void RefreshSignInRwd() { wantsProfile = true; }
    void ReceiveRegisterReward(int day);

private:
    void Take(LoginRewardProfile& rewards, int day) const;
};
