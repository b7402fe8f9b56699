/*
 * Shows one offer of the market and opens the confirmation page that fits it. SetUp copies the
 * offer and derives the state from it, then asks FindObstacle for a reason against buying. That
 * reason gives both the text and the flag for the base item. Click goes by the same stored state,
 * but tells the player more.
 */
#include "game/store/pages/MarketItem.h"

#include "game/common/LanguageManager.h"
#include "game/config/PlaneEtcInfoMgr.h"
#include "game/display/UIDataUtils.h"
#include "game/equipment/EquipRecordMgr.h"
#include "game/equipment/pages/PopPage_EquipmentPage.h"
#include "game/hangar/pages/PageHepler.h"
#include "game/store/pages/MarketGoods.h"
#include "game/store/pages/PopPage_MarketBluePrintConfirmPage.h"
#include "game/store/pages/PopPage_MarketConfirmPage.h"
#include "game/store/pages/PopPage_MarketEquipConfirmPage.h"
#include "game/ui/pages/PageMgr.h"
#include "game/ui/pages/TipsMar.h"
#include "game/ui/pages/UGUIDialogPage.h"

using namespace engine;

void MarketItem::SetUp(const MarketRecItem& offer) {
    marketRecItem = offer;
    Stock = offer.Left();
    IsSoldOut = offer.OverSale();
    ItemAmount = offer.amout;
    IsPlane = offer.mainClass == SupplyBox_Market_Class::CAD;
    Gradelcon =
        IsPlane
            ? UIDataUtils::GetBlueprintCategoryIcon(PlaneEtcInfoMgr::Inst()->GetPlaneCategory(offer.objectID))
            : "";
    const MarketGoods goods(offer);
    ItemName = goods.name;
    Icon = goods.icon;
    ItemIcon = IsSoldOut ? UIDataUtils::Tab_Gray : goods.background;

    // FindObstacle reads marketRecItem, IsSoldOut and IsPlane, so those must be set above this
    // line.
    const char* obstacle = FindObstacle();
    SoldStr = obstacle ? LanguageManager::GetValue(obstacle) : "";
    BaseStoreItem::SetUp(offer.NextPrice(), !obstacle);
    // Comes after the base SetUp, which is handed the price, so that the word for a free offer has
    // the last say.
    if (offer.IsGift()) Price->ShowFree();
}

const char* MarketItem::FindObstacle() const {
    // Being sold out goes first: blueprints that are both sold out and not needed are reported as
    // sold out. The result is a language key, or null when nothing stands in the way.
    if (IsSoldOut) return marketRecItem.IsGift() ? "Received" : "SoldOut";
    // A tap tells why.
    const bool isNeeded = !IsPlane || !PageHepler::FindObstacleToBlueprints(marketRecItem.objectID);
    return isNeeded ? nullptr : "BlueprintsNotNeeded";
}

void MarketItem::Click() {
    // Has to precede the next line, which catches whatever else is sold out.
    if (IsSoldOut && marketRecItem.IsGift()) return TipsMar::Create("YouReceived");
    if (IsSoldOut) return UGUIDialogPage::Show("CantPurchase", "MarketCantPurchase", "", {"Ok"});
    if (marketRecItem.mainClass == SupplyBox_Market_Class::E) {
        // Full storage is caught here, before the page on which the player would confirm.
        if (EquipRecordMgr::Inst()->IsStorageFull())
            PopPage_EquipmentPage::ShowStorageFull("CantPurchase");
        else
            PageMgr::ShowPopPage<PopPage_MarketEquipConfirmPage>(marketRecItem);
    } else if (!IsPlane) {
        PageMgr::ShowPopPage<PopPage_MarketConfirmPage>(marketRecItem);
    } else if (PageHepler::CheckBeforePurchaseBlueprint(marketRecItem.objectID)) {
        PageMgr::ShowPopPage<PopPage_MarketBluePrintConfirmPage>(marketRecItem);
    }
}
