#pragma once

#include "game/operations/RegisterRewardProfile.h"
#include "game/operations/pages/LoginRewardsPage.h"

/// The rewards for a new player's first days.
class PopPage_NewerSign : public LoginRewardsPage {
protected:
    ActivityType Type() const override { return ActivityType::RegisterReward; }
    RegisterRewardProfile& Record() const override;
    void Receive(int day) override;
};
