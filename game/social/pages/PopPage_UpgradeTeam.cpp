#include "game/social/pages/PopPage_UpgradeTeam.h"

#include "game/analytics/GameAnalysis.h"
#include "game/common/LanguageManager.h"
#include "game/player/ProfileMgr.h"
#include "game/social/TeamManager.h"
#include "game/store/pages/PurchaseWorkflow.h"

using namespace engine;

void PopPage_UpgradeTeamModel::OnCreated() { Title = LanguageManager::GetValue("UpgradeTeamTitle"); }

void PopPage_UpgradeTeamModel::Refresh() {
    targetNum = TeamProfile::PlacesAfter(ProfileMgr::TeamProfile().TeamCount);
    SetUp(TeamProfile::PriceOfPlaces(targetNum));
    Msg = LanguageManager::GetValue("UpgradeTeamMsg", targetNum);
}

void PopPage_UpgradeTeamModel::OnTapPurchase() {
    PurchaseWorkflow::Inst()->StartPurchase(Price->Cost(), {this, &PopPage_UpgradeTeamModel::OnPaid});
    OnTapClose();
}

void PopPage_UpgradeTeamModel::OnPaid() {
    if (!TeamManager::CanEditTeam()) return PurchaseWorkflow::Inst()->GiveBack();
    TeamManager::UpdateTeamScale(targetNum);
    GA::GameAnalysis::GA_UpgradeTeam(Price->Cost());
}
