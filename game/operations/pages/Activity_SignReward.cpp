/*
 * Shows this week's sign-in rewards from the profile and leads to the page that gives them. The
 * tab itself hands out nothing.
 */
#include "game/operations/pages/Activity_SignReward.h"

#include "game/operations/ActivityManager.h"
#include "game/operations/SignInRewardProfile.h"
#include "game/operations/pages/PopPage_SignIn.h"
#include "game/player/ProfileMgr.h"
#include "game/ui/pages/PageMgr.h"

engine::Text Activity_SignReward::DescriptionTag() const { return "SignReward"; }

void Activity_SignReward::RefreshState() {
    const auto& record = ProfileMgr::SignInRewardProfile();
    SignInItem::ShowAll(record.Rewards(), record, ItemList);
}

// The operations page is closed first, so that the sign-in page does not open over it.
void Activity_SignReward::OnTapGo() {
    ActivityManager::CloseOAPage();
    PageMgr::ShowPopPage<PopPage_SignIn>();
}
