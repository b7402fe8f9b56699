/*
 * Shows one plane offer as a store entry and carries its sale through. SetUp fills the bound
 * values and notes the plane's code, Click opens a page that lists the goods, and that page's buy
 * handler goes through PurchaseWorkflow. OnPaid runs once the price is taken: it records the
 * plane, tells the server and shows the plane. SetUp has to come first, since the other steps rely
 * on the stored code.
 */
#include "game/store/pages/PushPlaneItem.h"

#include "game/common/GameConfig.h"
#include "game/common/LanguageManager.h"
#include "game/config/PlaneEtcInfoMgr.h"
#include "game/display/LocalizeUtils.h"
#include "game/display/UIDataUtils.h"
#include "game/hangar/PlaneRecordMgr.h"
#include "game/hangar/hall/Han.h"
#include "game/player/net/Client.h"
#include "game/store/offers/PushPlaneManager.h"
#include "game/store/pages/PopPage_StoreGiftInfo.h"
#include "game/store/pages/PurchasePage.h"
#include "game/store/pages/PurchaseWorkflow.h"
#include "game/ui/pages/PageMgr.h"

using namespace engine;
using IAP::IAPResType;

void PushPlaneItem::SetUp(const PlaneEtcInfo& plane) {
    BaseStoreItem::SetUp(plane.Cost, true);
    _planeCode = plane.ID;
    IsBuy = PlaneRecordMgr::Inst()->IsPlaneOwned(plane.ID);
    ItemName = LocalizeUtils::GetPlaneName(plane.ID);
    ShortName = LocalizeUtils::GetPlaneShortName(plane.ID);
    PlaneBKG = UIDataUtils::GetPushPlaneTextureName(plane.ID);
    ItemIcon = UIDataUtils::GetPlaneTexturePath(plane.ID);
    Blueprint = plane.GiveBlueprint;
    BlueprintIcon = UIDataUtils::GetBlueprintPlaneTexturePath(plane.ID);
    Scale = plane.Scale;
    // A plane that is owned already shows a text in place of its price, without a cost icon and as
    // if affordable.
    if (!IsBuy) return;
    Price->CostIconActive = false;
    Price->MoneyEnough = true;
    Price->CostValue = LanguageManager::GetValue("Purchased");
}

void PushPlaneItem::Click() {
    const auto [kind, price] = PlaneEtcInfoMgr::Inst()->GetPurchaseInfo(_planeCode);
    if (IsBuy || kind == 0) return;
    const std::vector<IAP::IAPRes> goods{
        {.IAPResType = IAPResType::plane, .Amount = 1, .Plane = _planeCode},
        {.IAPResType = IAPResType::blueprint, .Amount = Blueprint, .Plane = _planeCode}};
    // Asked again when the player buys, as the page can outlast the offer. It keeps its own copy
    // of the code: if the page shows plane A and the offer has moved on to B, the answer is false
    // and nothing is sold.
    const auto isOffered = [plane = _planeCode] {
        return PushPlaneManager::Inst()->HasPushPlane() && PushPlaneManager::Inst()->PushPlaneCode() == plane;
    };
    // Keeps the price that was handed to the page, so both use the same one even if the
    // configuration answers differently later.
    const auto buy = [this, isOffered, price = price] {
        PurchaseWorkflow::Inst()->StartPurchaseWhile(isOffered, price, {this, &PushPlaneItem::OnPaid});
    };
    PageMgr::ShowPopPage<PopPage_StoreGiftInfo>(goods, Text(ItemName), BuyData{price, {this, buy}});
}

void PushPlaneItem::OnPaid() {
    const int kind = PlaneEtcInfoMgr::Inst()->GetPurchaseInfo(_planeCode).flag;
    const PlaneCategory category = PlaneEtcInfoMgr::Inst()->GetPlaneCategory(_planeCode);
    PlaneRecordMgr::Inst()->AddPlaneAfterPurchaseSuccess(_planeCode);
    Client::Request("PurchasePushPlane",
                    {_planeCode, kind, ToText(category), GameFramework::GameConfig::ChannelId()});
    if (Han::Exist()) Han::Inst()->FocusPlane(_planeCode);
    PurchasePage::ShowPlane(_planeCode);
}
