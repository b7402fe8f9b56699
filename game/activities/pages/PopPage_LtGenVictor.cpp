#include "game/activities/pages/PopPage_LtGenVictor.h"

#include "game/basemap/UGUIMapBuildingMgr.h"
#include "game/config/CfgDataCollection.h"
#include "game/player/ProfileMgr.h"
#include "game/settings/UIDataUtils.h"

namespace {

GM_LtGenVictorProfile& Victor() { return ProfileMgr::GM_LtGenVictorProfile(); }

}  // namespace

void PopPage_LtGenVictor::OnCreate() {
    profile = &Victor();
    OfficerPage::OnCreate();
}

engine::Text PopPage_LtGenVictor::StoredPlane(PlaneCategory category) const {
    return LocalUserProfile::Inst()->GetChoosePlane_LtGenVictor(category);
}

const char* PopPage_LtGenVictor::Building() const { return UGUIMapBuildingMgr::BUILDING_POS_LtGenVictor; }

OfficerPage::Status PopPage_LtGenVictor::StatusInPeriod() const {
    if (!Victor().IsGotRewardBox()) return CanFight;
    return Victor().IsReceivedBox() ? Finished : CanTake;
}

void PopPage_LtGenVictor::Refresh() {
    OfficerPage::Refresh();
    HideCloseBtn = State == CanTake;
    ChestIcon = UIDataUtils::GetChestIcon(Victor().GetBoxId());
    CalcRewards();
}

void PopPage_LtGenVictor::CalcRewards() {
    const ModeChestRewardCfgData& chests = CfgDataCollection::GetModeChestRewardCfgData();
    const int box = Victor().GetBoxId();
    const int level = Victor().GetBoxLevel();
    const ModeChestCfgContent now = chests.GetModeChestTotalReward(box, level);
    const ModeChestCfgContent next = State == CanJoin
                                         ? chests.GetModeChestTotalReward(box, chests.GetMaxChestLevel(box))
                                         : chests.GetChestUpgradeRewardDiff(box, level);
    CurGold = now.goldNum;
    CurBp = now.blueprintNum;
    CurChip = now.chipNum;
    NextGold = next.goldNum;
    NextBp = next.blueprintNum;
    NextChip = next.chipNum;
}

void PopPage_LtGenVictor::OnTapReceive() {
    if (!IsFinishedBringIn() || State != CanTake) return;
    Victor().ReceiveLtGenVictorBox();
    Hide();
}

void PopPage_LtGenVictor::OnTapClose() {
    if (!HideCloseBtn) Hide();
}
