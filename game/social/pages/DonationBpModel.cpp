/*
 * Fills the entry of one plane on the page where the player asks his team for blueprints, with
 * values from the hangar's records and the configuration. SetUp takes a snapshot, so later changes
 * show only when it is called again.
 */
#include "game/social/pages/DonationBpModel.h"

#include "game/common/LanguageManager.h"
#include "game/config/PlaneEtcInfoMgr.h"
#include "game/display/LocalizeUtils.h"
#include "game/display/UIDataUtils.h"
#include "game/hangar/BlueprintRecordMgr.h"
#include "game/hangar/PlaneLevelRecordMgr.h"
#include "game/hangar/pages/BlueprintProgress.h"

void DonationBpModel::SetUp(const engine::Text& planeCode) {
    PlaneCode = planeCode;
    PlaneName = LocalizeUtils::GetPlaneFullName(planeCode);
    PlaneIcon = UIDataUtils::GetBlueprintPlaneTexturePath(planeCode);
    CatIcon = UIDataUtils::GetBlueprintCategoryIcon(PlaneEtcInfoMgr::Inst()->GetPlaneCategory(planeCode));
    LevelStr = LanguageManager::GetValue("Lev", PlaneLevelRecordMgr::Inst()->GetPlaneLevel(planeCode));

    const BlueprintProgress blueprints(planeCode);
    ownBp = blueprints.Owned();
    needBp = blueprints.Needed();
    BpProgress = blueprints.Share();
    BpProgressStr = blueprints.Count();
    // The highest level is tested first, so such a plane gets 2 however many blueprints he owns.
    BpState = blueprints.IsLevelFull() ? 2 : blueprints.IsEnough() ? 1 : 0;
    CanRise = !blueprints.IsLevelFull();
    // Besides the answer, the call sets `reason`, which tells the page why a request isn't
    // possible.
    CanRequest = BlueprintRecordMgr::Inst()->CanRequestOnPlane(planeCode, reason);
}
