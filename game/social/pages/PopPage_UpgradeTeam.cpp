/*
 * Offers the next team size at its price, and raises the team to it once the purchase is paid.
 * Refresh fixes the size, OnTapPurchase starts the purchase, and OnPaid carries it out.
 */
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
    // The size is captured by value and compared with a fresh calculation. If the team has grown
    // meanwhile, or the player may no longer edit it, the offer no longer holds.
    const auto isOffered = [places = targetNum] {
        return TeamManager::CanEditTeam() &&
               TeamProfile::PlacesAfter(ProfileMgr::TeamProfile().TeamCount) == places;
    };
    PurchaseWorkflow::Inst()->StartPurchaseWhile(isOffered, Price->Cost(),
                                                 {this, &PopPage_UpgradeTeamModel::OnPaid});
    OnTapClose();
}

void PopPage_UpgradeTeamModel::OnPaid() {
    TeamManager::UpdateTeamScale(targetNum);
    GA::GameAnalysis::GA_UpgradeTeam(Price->Cost());
}
