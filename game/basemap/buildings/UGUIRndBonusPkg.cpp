/*
 * Lets the player pick up a small package: a tap plays a sound, sends the reward flying, reports
 * it and finally tells the record. SetData has to come before a tap, since it gives the position
 * and the bonus that the tap uses. The reward itself is looked up only when the package is tapped.
 */
#include "game/basemap/buildings/UGUIRndBonusPkg.h"

#include "engine/core/Log.h"
#include "engine/reflect/TextConversion.h"
#include "game/analytics/GameAnalysis.h"
#include "game/audio/UnitsAudioHelper.h"
#include "game/basemap/view/UGUICollectionResAnimMgr.h"
#include "game/basemap/view/UGUIMapController.h"
#include "game/chests/RndBonusPkgCfgMgr.h"
#include "game/chests/RndBonusPkgRecordMgr.h"
#include "game/store/CostHelper.h"

using namespace engine;

namespace {

// Chips and parts share their clips with the resource bases. A reward of a category not named here
// makes no sound.
void PlayCollectAudioClip(CostType reward) {
    const CostCategory category = CostHelper::GetCostCategory(reward);
    if (category == CostCategory::Gold) UnitsAudioHelper::PlayeUIClip("CollectPkgGold");
    if (category == CostCategory::Diamond) UnitsAudioHelper::PlayeUIClip("CollectPkgDiamond");
    if (category == CostCategory::Chip) UnitsAudioHelper::PlayeUIClip("CollectResChip");
    if (category == CostCategory::Parts) UnitsAudioHelper::PlayeUIClip("CollectResPart");
}

}  // namespace

void UGUIRndBonusPkg::SetData(const Text& posId, int bonusId) {
    _posId = posId;
    _bonusId = bonusId;
}

void UGUIRndBonusPkg::OnTapReceive() {
    // While the map blocks taps the package stays where it is and can be tapped later.
    if (UGUIMapController::Inst()->IsBlockBuildingTap()) return;
    const Cost reward = RndBonusPkgCfgMgr::Inst()->GetBonus(_bonusId);
    PlayCollectAudioClip(reward.costType);
    // Needs the object's position, so it has to come before RecieveBonus.
    UGUICollectionResAnimMgr::Inst()->CollectAt(reward.costType, reward.costValue, Object()->Position());
    GA::GameAnalysis::Reward_RecieveRndBonusOnMap(reward);
    RndBonusPkgRecordMgr::Inst()->RecieveBonus(_posId);  // this destroys the object
}
