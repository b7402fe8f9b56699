/*
 * Takes the price of one purchase at a time and lets the caller's handler hand over the goods.
 * Start stores the offer check, the price and the handlers, then either pays at once or opens a
 * page that leads to OnTapTryToUseDiamond. Both ways can end in Pay, which notes what was taken so
 * that GiveBack can return it.
 */
#include "game/store/pages/PurchaseWorkflow.h"

#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/display/UIDataUtils.h"
#include "game/store/CostHelper.h"
#include "game/store/pages/PopPage_NeedMoreMoney.h"
#include "game/ui/pages/PageMgr.h"
#include "game/ui/pages/TipsMar.h"

using namespace engine;

namespace {

// Empties the member before the call, because the handler may start another purchase, whose own
// handler would otherwise be wiped.
void CallOnce(PurchaseWorkflow::Handler& handler) {
    if (const auto called = std::exchange(handler, nullptr); called.IsAlive()) called();
}

}  // namespace

bool PurchaseWorkflow::Start(const Condition& isOffered, const std::vector<Cost>& price,
                             const Handler& onPurchaseSuccess, const Handler& onDiamondNotEnough) {
    _isOffered = isOffered;
    _price = price;
    _onPurchaseSuccess = onPurchaseSuccess;
    _onDiamondNotEnough = onDiamondNotEnough;
    // Pages of earlier purchases hold the old number: once this is 2, agreeing on the page of
    // purchase 1 does nothing.
    ++_number;
    if (!CheckOffer()) return false;
    CostHelper::IsMoneyEnough(_price) ? Pay() : OfferDiamonds();
    return true;
}

void PurchaseWorkflow::OfferDiamonds() {
    const auto agree = [this, number = _number] {
        if (number == _number) OnTapTryToUseDiamond();
    };
    PageMgr::ShowPopPage<PopPage_NeedMoreMoney>(CostHelper::MissingCost(_price), Handler(this, agree));
}

/// When the offer has changed, tells the player so, and the pages that still show the old one.
bool PurchaseWorkflow::CheckOffer() const {
    if (!_isOffered.IsAlive() || _isOffered()) return true;
    TipsMar::Create("OfferChanged", UIDataUtils::RED_TXT_COLOR);
    Messenger::Broadcast(MessengerName::MSG_UserProfileUpdate);
    return false;
}

void PurchaseWorkflow::OnTapTryToUseDiamond() {
    // The page may have been open for long, so the offer is checked again before anything is
    // taken.
    if (!CheckOffer()) return;
    if (CostHelper::IsMoneyEnough(_price, true)) return Pay();
    CallOnce(_onDiamondNotEnough);
    const int diamonds = CostHelper::CalDiamondForMissing(CostHelper::MissingCost(_price));
    PageMgr::ShowPopPage<PopPage_NeedMoreMoney>(CostHelper::MissingCost({Cost{CostType::diamond, diamonds}}));
}

/// The handler may start the next purchase. When its page has gone meanwhile, nobody would hand over what is
/// paid for.
void PurchaseWorkflow::Pay() {
    if (!_onPurchaseSuccess.IsAlive()) return;
    _taken = CostHelper::ConsumeCost(_price);
    CallOnce(_onPurchaseSuccess);
}

// Empties the record as it returns the cost, so a second call gives nothing back.
void PurchaseWorkflow::GiveBack() { CostHelper::IncreaseMoney(std::exchange(_taken, {})); }
