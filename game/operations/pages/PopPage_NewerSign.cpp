/*
 * Connects the common login-rewards page to the new player's record, and reports the day to
 * analytics after its reward is requested.
 */
#include "game/operations/pages/PopPage_NewerSign.h"

#include "game/analytics/GameAnalysis.h"
#include "game/operations/RegisterRewardProfile.h"
#include "game/player/ProfileMgr.h"

RegisterRewardProfile& PopPage_NewerSign::Record() const { return ProfileMgr::RegisterRewardProfile(); }

void PopPage_NewerSign::Receive(int day) {
    ProfileMgr::RegisterRewardProfile().ReceiveRegisterReward(day);
    GA::GameAnalysis::GA_NewbieSignIn(day);
}
