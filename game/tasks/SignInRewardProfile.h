#pragma once

/// The rewards that the player has received for logging in every day. There are none yet.
class SignInRewardProfile {
public:
    /// The number of this week's list of rewards.
    int RewardScheme() const { return 0; }
    void ReceiveSignInRwd(int dayIdx) {}
};
