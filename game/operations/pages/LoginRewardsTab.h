#pragma once

#include "game/operations/RegisterRewardProfile.h"
#include "game/operations/SignInRewardProfile.h"
#include "game/operations/pages/ActivityPage.h"
#include "game/operations/pages/SignInItem.h"

/// Base of the activities that have a reward for each day: small pictures of them, and the way to the page
/// that gives them.
class LoginRewardsTab : public ActivityPage {
public:
    UIBinding::Collection<SignInItem> ItemList;

    void OnTapGo();

protected:
    void Refresh() override { RefreshState(); }
    void RefreshState() override;

    virtual LoginRewardProfile& Record() const = 0;
    virtual const char* PageWithRewards() const = 0;
};

/// The rewards for a new player's first days.
class Activity_RegisterReward : public LoginRewardsTab {
protected:
    engine::Text Description() const override;
    RegisterRewardProfile& Record() const override;
    const char* PageWithRewards() const override { return "PopPage_NewerSign"; }
};

/// The rewards for the days of this week.
class Activity_SignReward : public LoginRewardsTab {
protected:
    engine::Text Description() const override;
    SignInRewardProfile& Record() const override;
    const char* PageWithRewards() const override { return "PopPage_SignIn"; }
};
