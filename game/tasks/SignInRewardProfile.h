#pragma once

/// What the player got for coming back day by day. Nothing is given yet.
class SignInRewardProfile {
public:
    /// The number of this week's list of rewards.
    int RewardScheme() const { return 0; }
    void ReceiveSignInRwd(int dayIdx) {}
};
