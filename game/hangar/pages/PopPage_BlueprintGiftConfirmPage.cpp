/*
 * Holds the action and the check of an offer until the player taps, then starts a payment that
 * ends in OnPaid. If the offer no longer holds by then, the page closes without a purchase.
 */
#include "game/hangar/pages/PopPage_BlueprintGiftConfirmPage.h"

#include "game/store/pages/PurchaseWorkflow.h"

using namespace engine;

void PopPage_BlueprintGiftConfirmPageModel::ShowOffer(const Text& planeCode, int amount, const Cost& cost,
                                                      Callable<void()> action, Callable<bool()> isOffered) {
    onTapPurchase = std::move(action);
    _isOffered = std::move(isOffered);
    ShowBlueprints(planeCode, amount, cost);
}

void PopPage_BlueprintGiftConfirmPageModel::OnTapPurchase() {
    if (!onTapPurchase) return;
    const bool isOffered = PurchaseWorkflow::Inst()->StartPurchaseWhile(
        _isOffered, Price->Cost(), {this, &PopPage_BlueprintGiftConfirmPageModel::OnPaid});
    if (!isOffered) Page->HideOnceShown();
}

/// Runs once for each opening of the page, even if the player confirms early.
void PopPage_BlueprintGiftConfirmPageModel::OnPaid() {
    // Taken out before the call, so an action that leads back here finds nothing to run again.
    const auto action = std::exchange(onTapPurchase, {});
    if (action) action();
    Page->HideOnceShown();
}

void PopPage_BlueprintGiftConfirmPage::OnBringIn() {
    // Bound by position: Params has the cost before the amount, ShowOffer the other way round.
    const auto [planeCode, cost, amount, action, isOffered] = Param.As<Params>();
    StandardModel()->ShowOffer(planeCode, amount, cost, action, isOffered);
}
