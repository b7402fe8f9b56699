#include "game/hangar/pages/PopPage_BlueprintGiftConfirmPage.h"

#include "game/common/LanguageManager.h"
#include "game/config/PlaneEtcInfoMgr.h"
#include "game/hangar/PlaneRecordMgr.h"
#include "game/hangar/pages/BlueprintProgress.h"
#include "game/settings/LocalizeUtils.h"
#include "game/settings/UIDataUtils.h"
#include "game/store/pages/PurchaseWorkflow.h"

using namespace engine;

void PopPage_BlueprintGiftConfirmPageModel::OnCreated() { Title = LanguageManager::GetValue("MarketBuyCAD"); }

void PopPage_BlueprintGiftConfirmPageModel::ShowOffer(const Text& planeCode, int amount, const Cost& cost,
                                                      Callable<void()> action) {
    SetUp(cost);
    onTapPurchase = std::move(action);
    Time = amount;
    const PlaneCategory category = PlaneEtcInfoMgr::Inst()->GetPlaneCategory(planeCode);
    PlaneSprite = UIDataUtils::GetBlueprintPlaneTexturePath(planeCode);
    CategorySprite = UIDataUtils::GetBlueprintCategoryIcon(category);
    PlaneName = LocalizeUtils::GetPlaneShortName(planeCode);

    const BlueprintProgress blueprints(planeCode);
    const bool isOwned = PlaneRecordMgr::Inst()->IsPlaneOwned(planeCode);
    ProgressSlider = blueprints.Share();
    FillIcon = blueprints.LookOf().bar;
    HandleIcon = blueprints.LookOf().arrow;
    HandleActive = isOwned && !blueprints.IsLevelFull();
    CanUpgrade = isOwned && blueprints.IsEnough();
    UpgradeBlueprintProgressHint = blueprints.Count();
}

void PopPage_BlueprintGiftConfirmPageModel::OnTapPurchase() {
    if (!onTapPurchase) return;
    PurchaseWorkflow::Inst()->StartPurchase(Price->Cost(),
                                            {this, &PopPage_BlueprintGiftConfirmPageModel::OnPaid});
}

/// Runs once for each opening of the page, even if the player confirms early.
void PopPage_BlueprintGiftConfirmPageModel::OnPaid() {
    const auto action = std::exchange(onTapPurchase, {});
    if (action) action();
    Page->HideOnceShown();
}

void PopPage_BlueprintGiftConfirmPage::OnBringIn() {
    const auto [planeCode, cost, amount, action] = Param.As<Params>();
    StandardModel()->ShowOffer(planeCode, amount, cost, action);
}
