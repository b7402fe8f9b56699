#include "game/operations/pages/PopPage_NewerSign.h"

#include "game/analytics/GameAnalysis.h"
#include "game/config/CfgDataCollection.h"
#include "game/operations/RegisterRewardCfgData.h"
#include "game/operations/RegisterRewardProfile.h"
#include "game/player/ProfileMgr.h"

using namespace engine;

const LoginRewardProfile& PopPage_NewerSign::Record() const { return ProfileMgr::RegisterRewardProfile(); }

std::vector<Text> PopPage_NewerSign::Rewards() const {
    const RegisterRewardCfgData& table = CfgDataCollection::GetRegisterRewardCfgData();
    std::vector<Text> rewards;
    for (int day = 1; !table.GetRewardStr(day).IsEmpty(); ++day) rewards.push_back(table.GetRewardStr(day));
    return rewards;
}

void PopPage_NewerSign::Receive(int day) {
    ProfileMgr::RegisterRewardProfile().ReceiveRegisterReward(day);
    GA::GameAnalysis::GA_NewbieSignIn(day);
}
