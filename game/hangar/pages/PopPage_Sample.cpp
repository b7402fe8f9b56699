/*
 * Lists the planes of one category that are on offer or already owned, and sells them from their
 * rows. The page passes its category to the model, which filters the planes and has each row read
 * its own offer. A tap leads from Click through a dialog to Buy and then OnPaid, which work on
 * copies of the plane and offer and not on the row. A profile update fills the list again, while a
 * routine keeps the time left up to date.
 */
#include "game/hangar/pages/PopPage_Sample.h"

#include <ranges>

#include "game/common/GameConfig.h"
#include "game/common/LanguageManager.h"
#include "game/common/MessengerName.h"
#include "game/common/TimeFormatter.h"
#include "game/display/LocalizeUtils.h"
#include "game/display/UIDataUtils.h"
#include "game/hangar/PlaneRecordMgr.h"
#include "game/player/TimeManager.h"
#include "game/player/UserProfile.h"
#include "game/player/net/Client.h"
#include "game/store/CostHelper.h"
#include "game/store/pages/PurchaseWorkflow.h"
#include "game/ui/pages/UGUIDialogPage.h"

using namespace engine;

namespace {

/// Whether the plane is in the list. Planes that the player already has stay there.
bool IsOffered(const Text& planeCode) {
    // Ownership is tested apart from the offer: an owned plane with flag 0 stays in the list,
    // while one that the player lacks needs a flag of at least 1.
    return PlaneRecordMgr::Inst()->IsPlaneOwned(planeCode) ||
           PlaneEtcInfoMgr::Inst()->GetPurchaseInfo(planeCode).flag > 0;
}

}  // namespace

void PopPage_SampleItem::Show(const Text& planeCode) {
    _planeCode = planeCode;
    // The row keeps the whole offer, since Click has to sell on the terms that the row displays.
    _offer = PlaneEtcInfoMgr::Inst()->GetPurchaseInfo(planeCode);
    Name = LocalizeUtils::GetPlaneName(planeCode);
    CostIcon = UIDataUtils::GetCostSprite(_offer.cost.costType);
    Price = _offer.cost.costValue;
    IsEnoughMoney = CostHelper::IsMoneyEnough(_offer.cost);
    IsOwned = PlaneRecordMgr::Inst()->IsPlaneOwned(planeCode);
}

void PopPage_SampleItem::Click() {
    if (IsOwned) return;
    // This row may show another plane by the time he agrees.
    const auto buy = [plane = _planeCode, offer = _offer] { Buy(plane, offer); };
    UGUIDialogPage::ShowPayPage("SampleTitle", LanguageManager::GetValue("SampleBuy", Name), nullptr,
                                {"Cancel"}, _offer.cost, {"Buy", buy});
}

void PopPage_SampleItem::Buy(const Text& plane, const Offer& offer) {
    // Capturing a reference parameter with [=] copies the object itself, so both lambdas stay
    // valid after Buy returns. Buy is static, so they hold no pointer to the row either.
    const auto isOffered = [=] { return PlaneEtcInfoMgr::Inst()->GetPurchaseInfo(plane) == offer; };
    PurchaseWorkflow::Inst()->StartPurchaseWhile(isOffered, offer.cost, [=] { OnPaid(plane, offer); });
}

/// The player gets the plane immediately, and the game server does the same in its record.
void PopPage_SampleItem::OnPaid(const Text& plane, const Offer& offer) {
    Client::Request("PurchasePlane", {plane, offer.flag, GameFramework::GameConfig::ChannelId()});
    PlaneRecordMgr::Inst()->AddPlaneAfterPurchaseSuccess(plane);
}

void PopPage_SampleModel::OnCreated() { Title = LanguageManager::GetValue("SampleTitle"); }

void PopPage_SampleModel::ShowPlanes(PlaneCategory category) {
    // Stored because Refresh also runs on a profile update, which brings no category.
    _category = category;
    Refresh();
}

void PopPage_SampleModel::Refresh() {
    Gold = UserProfile::Inst()->Gold();
    const auto planes = PlaneEtcInfoMgr::Inst()->GetPlaneList(_category);
    // The filter only looks into the list and does not copy it, so the list is kept in a local
    // variable until Fill is done.
    Planes.Fill(planes | std::views::filter(&IsOffered), &PopPage_SampleItem::Show);
}

void PopPage_Sample::OnBringIn() {
    StandardModel()->ShowPlanes(Param.As<Params>().category);
    Listen(MessengerName::MSG_UserProfileUpdate, &PopPage_SampleModel::Refresh);
    StartRoutine(CountDown());
}

/// Runs as long as the page is open.
Routine PopPage_Sample::CountDown() {
    while (true) {
        // The time is read anew on each pass instead of being counted down, so a late pass causes
        // no lasting error and the value starts over by itself on a new day.
        const auto left = static_cast<float>(TimeManager::Inst()->SecondsToTomorrow());
        StandardModel()->TimeLeft = TimeFormatter::ConvertToTime(left);
        // This wait hands control back between passes. Without it the endless loop would never let
        // the game continue.
        co_await RealSeconds(1);
    }
}
