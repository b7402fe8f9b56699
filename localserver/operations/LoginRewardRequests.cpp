/*
 * Gives the rewards for signing in during a week and for the days after registration. Both
 * requests load the profile, let Take check and mark the day, save the profile and then give the
 * reward.
 */
#include "localserver/operations/LoginRewardRequests.h"

#include "game/config/CfgDataCollection.h"
#include "game/operations/OAProfile.h"
#include "game/operations/RegisterRewardCfgData.h"
#include "game/operations/SignInCfgData.h"
#include "localserver/operations/ActivityReward.h"
#include "localserver/operations/SignInWeek.h"

using namespace engine;

/// The game asks only for rewards that it shows; but they may be those of a day or a week that has just
/// ended.
void LoginRewardRequests::Take(LoginRewardProfile& rewards, int day) const {
    if (!rewards.IsDue(day, GiftTime(), GiftSeconds())) throw Refusal("LoginRewardGone");
    // This changes only the caller's copy of the profile, which the caller has to save.
    rewards.Take(day, GiftSeconds());
}

void LoginRewardRequests::ReceiveSignInRwd(int day) {
    // This comes before the profile is read, as an older copy would overwrite its changes when
    // saved.
    SignInWeek::Renew(*player, GiftSeconds() * 1000);
    auto activities = player->Get<OAProfile>();
    if (!activities.Register.IsOpenDailyLoginReward(GiftTime(), GiftSeconds()))
        throw Error("the weekly rewards have not begun");
    Take(activities.SignIn, day);
    player->Set(activities);
    const SignInCfgData& weeks = CfgDataCollection::GetSignInRewardCfgData();
    // Days count from 1 but this list from 0, so day 1 reads entry 0.
    ActivityReward::Give(*this, weeks.GetDailyReward(activities.SignIn.RewardScheme(), day - 1));
}

void LoginRewardRequests::ReceiveRegisterReward(int day) {
    auto activities = player->Get<OAProfile>();
    Take(activities.Register, day);
    player->Set(activities);
    ActivityReward::Give(*this, CfgDataCollection::GetRegisterRewardCfgData().GetRewardStr(day));
}
