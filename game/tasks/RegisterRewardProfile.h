#pragma once

/// What new players got on their first days. Nothing is given yet.
class RegisterRewardProfile {
public:
    void ReceiveRegisterReward(int dayIdx) {}
};
