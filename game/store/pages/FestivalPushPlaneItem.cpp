/*
 * Shows a plane pack and remembers across the purchase which plane the player wanted. Click either
 * says that he has it or stores the plane's code and starts the purchase. ShowIfBought takes the
 * code later and asks PlaneRecordMgr whether the plane is owned by then.
 */
#include "game/store/pages/FestivalPushPlaneItem.h"

#include "game/common/LanguageManager.h"
#include "game/display/LocalizeUtils.h"
#include "game/display/UIDataUtils.h"
#include "game/hangar/PlaneRecordMgr.h"
#include "game/hangar/hall/Han.h"
#include "game/store/iap/IAPManager.h"
#include "game/store/pages/PopPage_StoreGiftInfo.h"
#include "game/ui/pages/PageMgr.h"
#include "game/ui/pages/TipsMar.h"

using namespace engine;
using IAP::IAPResType;

void FestivalPushPlaneItem::SetUp(IAP::IAPProduct* product) {
    BaseIAPItem::SetUp(product);
    const Text& plane = product->GetIAPRes(IAPResType::plane)->Plane;
    // Only one extra resource is shown, and diamonds win: a pack with 50 diamonds and 1000 gold
    // shows 50.
    const CostType addition = product->GetIAPRes(IAPResType::diamond) ? CostType::diamond : CostType::gold;
    AdditionResIcon = UIDataUtils::GetCostSprite(addition);
    AdditionResAmount =
        product->Amount(addition == CostType::diamond ? IAPResType::diamond : IAPResType::gold);
    Name = LocalizeUtils::GetPlaneName(plane);
    ShortName = LocalizeUtils::GetPlaneShortName(plane);
    PlaneBKG = UIDataUtils::GetPushPlaneTextureName(plane);
    Blueprint = product->Amount(IAPResType::blueprint);
    BlueprintIcon = UIDataUtils::GetBlueprintPlaneTexturePath(plane);
    Scale = product->scale;
    IsBuy = PlaneRecordMgr::Inst()->IsPlaneOwned(plane);
    if (IsBuy) Price = LanguageManager::GetValue("Purchased");
}

void FestivalPushPlaneItem::Click() {
    if (IsBuy) return TipsMar::Create("Purchased");
    // Stored before the purchase starts, so that ShowIfBought finds it however soon the purchase
    // ends.
    _wantedPlane = iapProduct->GetIAPRes(IAPResType::plane)->Plane;
    IAPManager::Inst()->PurchaseProduct(iapProduct->productId);
}

void FestivalPushPlaneItem::ShowIfBought() {
    // Takes the code and clears it whether or not the plane is owned by now, so each wish is
    // tested at most once.
    const Text plane = std::exchange(_wantedPlane, "");
    if (Han::Exist() && PlaneRecordMgr::Inst()->IsPlaneOwned(plane)) Han::Inst()->FocusPlane(plane);
}

void FestivalPushPlaneItem::OnTapInfo() {
    PageMgr::ShowPopPage<PopPage_StoreGiftInfo>(iapProduct->GetIAPResAsList());
}
