/*
 * Turns a plane code into the properties of one row and chooses the page that a tap opens. SetUp
 * reads the player's records once, so the row keeps its look until SetUp runs again, and Click
 * relies on the code and the ownership stored there.
 */
#include "game/hangar/pages/BlueprintItem.h"

#include "game/common/LanguageManager.h"
#include "game/config/PlaneEtcInfoMgr.h"
#include "game/display/LocalizeUtils.h"
#include "game/display/UIDataUtils.h"
#include "game/hangar/PlaneLevelRecordMgr.h"
#include "game/hangar/pages/BlueprintProgress.h"
#include "game/hangar/pages/PopPage_PlaneInfo.h"
#include "game/hangar/pages/PopPage_UpgradePlanePage.h"
#include "game/ui/pages/PageMgr.h"
#include "game/ui/pages/TipsMar.h"

using namespace engine;

void BlueprintItem::SetUp(const Text& planeCode, bool isOwned) {
    _planeCode = planeCode;
    IsOwned = isOwned;
    Active = true;
    PlaneName = LocalizeUtils::GetPlaneFullName(planeCode);
    PlaneSprite = UIDataUtils::GetBlueprintPlaneTexturePath(planeCode);

    const BlueprintProgress blueprints(planeCode);
    ProgressSlider = blueprints.Share();
    FillIcon = blueprints.LookOf().bar;
    HandleIcon = blueprints.LookOf().arrow;
    // At the highest level there is no upgrade for the arrow to point to.
    HandleActive = !blueprints.IsLevelFull();
    IsBpEnough = blueprints.IsEnough();
    // Blueprints can be enough for a plane that isn't owned: with 12 of 10 and no plane,
    // IsBpEnough is true but CanUpgrade is false.
    CanUpgrade = isOwned && blueprints.IsEnough();
    UpgradeBlueprintProgressHint = blueprints.Count();
    UpgradeBlueprintProgressColor = blueprints.TextColor();
    PlaneLevelHint =
        blueprints.IsLevelFull()
            ? LanguageManager::GetValue("MaxLevel")
            : LanguageManager::GetValue("Lev", PlaneLevelRecordMgr::Inst()->GetPlaneLevel(planeCode));

    const PlaneCategory category = PlaneEtcInfoMgr::Inst()->GetPlaneCategory(planeCode);
    CategorySprite = UIDataUtils::GetBlueprintCategoryIcon(category);
    CategoryColor = UIDataUtils::GetBlueprintCategoryIconColor(category);
    LevelSprite = UIDataUtils::GetBlueprintLevelBgSprite(category);
}

void BlueprintItem::Click() {
    // This is the ownership that the last SetUp was given, not a fresh look at the records.
    if (IsOwned) {
        PageMgr::ShowPopPage<PopPage_UpgradePlanePage>(_planeCode);
    } else {
        TipsMar::Create("PurchasePlaneFirst", UIDataUtils::RED_TXT_COLOR);
        PageMgr::ShowPopPage<PopPage_PlaneInfo>(_planeCode);  // it sells the plane, or says how to get it
    }
}
