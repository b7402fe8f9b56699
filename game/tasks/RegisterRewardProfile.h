#pragma once

/// The rewards for the first days of new players. There are none yet.
class RegisterRewardProfile {
public:
    void ReceiveRegisterReward(int dayIdx) {}
};
