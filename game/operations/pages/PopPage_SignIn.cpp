/*
 * Connects the common login-rewards page to this week's sign-in record.
 */
#include "game/operations/pages/PopPage_SignIn.h"

#include "game/analytics/GameAnalysis.h"
#include "game/operations/SignInRewardProfile.h"
#include "game/player/ProfileMgr.h"

void PopPage_SignIn::OnBringIn() {
    // Asked for before the base page fills its cards, so that a stale record is noticed on
    // opening.
    ProfileMgr::SignInRewardProfile().TryRequestRefreshIfStale();
    LoginRewardsPage::OnBringIn();
}

SignInRewardProfile& PopPage_SignIn::Record() const { return ProfileMgr::SignInRewardProfile(); }

void PopPage_SignIn::Receive(int day) {
    ProfileMgr::SignInRewardProfile().ReceiveSignInRwd(day);
    GA::GameAnalysis::GA_DailySignIn(day);
}
