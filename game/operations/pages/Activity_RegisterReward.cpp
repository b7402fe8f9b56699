/*
 * Shows a new player's daily rewards as small items and leads to the page where they are taken.
 * State is read from the profile at refresh, so nothing about it is kept here.
 */
#include "game/operations/pages/Activity_RegisterReward.h"

#include "game/common/GameConfig.h"
#include "game/operations/ActivityManager.h"
#include "game/operations/RegisterRewardProfile.h"
#include "game/operations/pages/PopPage_NewerSign.h"
#include "game/player/ProfileMgr.h"
#include "game/ui/pages/PageMgr.h"

// The channel decides which description is used; the rewards themselves come from the same profile
// either way.
engine::Text Activity_RegisterReward::DescriptionTag() const {
    return GameFramework::GameConfigExtensions::IsStarloomChannel() ? "RegisterReward_Helvan"
                                                                    : "RegisterReward";
}

void Activity_RegisterReward::RefreshState() {
    const auto& record = ProfileMgr::RegisterRewardProfile();
    SignInItem::ShowAll(record.Rewards(), record, ItemList);
}

void Activity_RegisterReward::OnTapGo() {
    ActivityManager::CloseOAPage();
    PageMgr::ShowPopPage<PopPage_NewerSign>();
}
