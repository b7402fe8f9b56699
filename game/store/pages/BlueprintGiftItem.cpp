/*
 * Shows one blueprint gift as an item of the store and leads a tap on it to the purchase. SetUp
 * works out the state from the gift's status and the plane's progress. Click checks that state,
 * then opens a confirmation page, which gets OnPaid as its callback. The state is a snapshot, so
 * SetUp has to run again after a purchase or a change to the plane.
 */
#include "game/store/pages/BlueprintGiftItem.h"

#include "game/analytics/GameAnalysis.h"
#include "game/common/LanguageManager.h"
#include "game/config/PlaneEtcInfoMgr.h"
#include "game/display/LocalizeUtils.h"
#include "game/display/UIDataUtils.h"
#include "game/hangar/PlaneLevelRecordMgr.h"
#include "game/hangar/pages/PageHepler.h"
#include "game/hangar/pages/PopPage_BlueprintGiftConfirmPage.h"
#include "game/player/ProfileMgr.h"
#include "game/player/net/Client.h"
#include "game/store/pages/PopPage_RewardBP.h"
#include "game/ui/pages/PageMgr.h"
#include "game/ui/pages/TipsMar.h"

using namespace engine;

void BlueprintGiftItem::SetUp(const BlueprintGift& gift, BlueprintGiftStatus status, int index) {
    _index = index;
    _planeCode = gift.PlaneId;
    ItemName = LocalizeUtils::GetPlaneFullName(gift.PlaneId);
    ItemAmount = gift.BlueprintAmount;
    ItemIcon = UIDataUtils::GetBlueprintPlaneTexturePath(gift.PlaneId);
    Gradelcon =
        UIDataUtils::GetBlueprintCategoryIcon(PlaneEtcInfoMgr::Inst()->GetPlaneCategory(gift.PlaneId));
    // StateOf reads _planeCode, which must therefore be set by now.
    CanBuy = StateOf(status);
    // A tap tells the whole reason.
    CanBuyTips = LanguageManager::GetValue(CanBuy == Purchased ? "Purchased" : "BlueprintsNotNeeded");
    // Named with its class, because this class's own SetUp hides the one of the base.
    BaseStoreItem::SetUp({CostType::diamond, gift.Diamonds}, CanBuy == ForSale);
}

// The order decides which reason is shown: a gift already bought counts as Purchased even if its
// plane is at full level, and a plane at full level is never reported as HasEnough.
BlueprintGiftItem::State BlueprintGiftItem::StateOf(BlueprintGiftStatus status) const {
    const PlaneLevelRecordMgr& levels = *PlaneLevelRecordMgr::Inst();
    if (status == BlueprintGiftStatus::Purchased) return Purchased;
    if (levels.IsLevelFull(_planeCode)) return PlaneIsBest;
    return levels.NeedsBlueprints(_planeCode) ? ForSale : HasEnough;
}

void BlueprintGiftItem::Click() {
    // Only Purchased ends here; in the other states the check below decides whether to go on.
    if (CanBuy == Purchased) return TipsMar::Create("Purchased", UIDataUtils::RED_TXT_COLOR);
    if (!PageHepler::CheckBeforePurchaseBlueprint(_planeCode)) return;
    // The start time identifies the round of offers. If a new round replaces the one that was open
    // at the tap, the starts differ and the function returns false, even though the new round has
    // time left. This matters because _index is a place in the old list.
    const auto isOffered = [since = ProfileMgr::BlueprintGiftProfile().StartTime()] {
        const BlueprintGiftProfile& offers = ProfileMgr::BlueprintGiftProfile();
        return offers.StartTime() == since && offers.TimeLeft() > 0;
    };
    PageMgr::ShowPopPage<PopPage_BlueprintGiftConfirmPage>(
        _planeCode, Price->Cost(), static_cast<int>(ItemAmount),
        Callable<void()>(this, &BlueprintGiftItem::OnPaid), isOffered);
}

// The reward page opens before the request goes out, so it shows the item's own plane and amount
// and not an answer of the server. The server receives only the index, which has to match its list
// of gifts.
void BlueprintGiftItem::OnPaid() {
    PageMgr::ShowPopPage<PopPage_RewardBP>(LanguageManager::GetValue("Blueprint"),
                                           LanguageManager::GetValue("TurnBlueprintOver"),
                                           StringIntDictionary{{_planeCode, static_cast<int>(ItemAmount)}});
    Client::Request("PurchaseBlueprintGift", {_index});
    GA::GameAnalysis::RewardBluePrint(_planeCode, ItemAmount, "商店蓝图特惠礼包");
}
