/*
 * Shares one tab between the two daily-reward activities: the base shows the items and opens the
 * page, while the derived classes choose the text, the record and the page's name.
 */
#include "game/operations/pages/LoginRewardsTab.h"

#include "game/common/GameConfig.h"
#include "game/display/LocalizeUtils.h"
#include "game/operations/ActivityManager.h"
#include "game/player/ProfileMgr.h"
#include "game/ui/pages/PageMgr.h"

using namespace engine;

void LoginRewardsTab::RefreshState() { SignInItem::ShowAll(Record(), ItemList); }

void LoginRewardsTab::OnTapGo() {
    ActivityManager::CloseOAPage();
    // The page is opened by name, so the texts returned by PageWithRewards must match the names of
    // the pop pages.
    PageMgr::ShowPopPage(PageWithRewards());
}

Text Activity_RegisterReward::Description() const {
    // Partner players read their own description, though the record is the same for both.
    const bool isPartner = GameFramework::GameConfigExtensions::IsStarloomChannel();
    return LocalizeUtils::GetActivityDes(isPartner ? "RegisterReward_Helvan" : "RegisterReward");
}

RegisterRewardProfile& Activity_RegisterReward::Record() const { return ProfileMgr::RegisterRewardProfile(); }

Text Activity_SignReward::Description() const { return LocalizeUtils::GetActivityDes("SignReward"); }

SignInRewardProfile& Activity_SignReward::Record() const { return ProfileMgr::SignInRewardProfile(); }
