#pragma once

#include "game/operations/SignInRewardProfile.h"
#include "game/operations/pages/LoginRewardsPage.h"

/// The rewards for the days of this week.
class PopPage_SignIn : public LoginRewardsPage {
protected:
    void OnBringIn() override;

    ActivityType Type() const override { return ActivityType::SignReward; }
    SignInRewardProfile& Record() const override;
    void Receive(int day) override;
};
