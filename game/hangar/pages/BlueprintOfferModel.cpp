/*
 * Fills the part that blueprint offers share: the price through SetUp of the base, then the plane
 * and the player's progress towards its next level.
 */
#include "game/hangar/pages/BlueprintOfferModel.h"

#include "game/common/LanguageManager.h"
#include "game/config/PlaneEtcInfoMgr.h"
#include "game/display/LocalizeUtils.h"
#include "game/display/UIDataUtils.h"
#include "game/hangar/PlaneRecordMgr.h"
#include "game/hangar/pages/BlueprintProgress.h"

using namespace engine;

void BlueprintOfferModel::OnCreated() { Title = LanguageManager::GetValue("MarketBuyCAD"); }

void BlueprintOfferModel::ShowBlueprints(const Text& planeCode, int amount, const Cost& cost) {
    SetUp(cost);
    Time = amount;
    const PlaneCategory category = PlaneEtcInfoMgr::Inst()->GetPlaneCategory(planeCode);
    PlaneSprite = UIDataUtils::GetBlueprintPlaneTexturePath(planeCode);
    CategorySprite = UIDataUtils::GetBlueprintCategoryIcon(category);
    PlaneName = LocalizeUtils::GetPlaneFullName(planeCode);

    // The amount on offer isn't counted in: with 3 of 10 blueprints and 5 on offer, the text is
    // still 3/10.
    const BlueprintProgress blueprints(planeCode);
    const bool isOwned = PlaneRecordMgr::Inst()->IsPlaneOwned(planeCode);
    ProgressSlider = blueprints.Share();
    FillIcon = blueprints.LookOf().bar;
    HandleIcon = blueprints.LookOf().arrow;
    // Stricter than in BlueprintItem, where the arrow also shows for planes that aren't owned.
    HandleActive = isOwned && !blueprints.IsLevelFull();
    CanUpgrade = isOwned && blueprints.IsEnough();
    UpgradeBlueprintProgressHint = blueprints.Count();
}
