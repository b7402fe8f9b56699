#pragma once

#include "game/operations/pages/LoginRewardsPage.h"

/// The rewards for a new player's first days.
class PopPage_NewerSign : public LoginRewardsPage {
protected:
    ActivityType Type() const override { return ActivityType::RegisterReward; }
    const LoginRewardProfile& Record() const override;
    std::vector<engine::Text> Rewards() const override;
    void Receive(int day) override;
};
