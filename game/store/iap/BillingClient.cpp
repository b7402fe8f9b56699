/*
 * Turns the store's answers into events for one buyer. Its questions go through Ask, which adds
 * the buyer and drops an answer that arrives when someone else is logged in. A purchase runs from
 * the dialog through Pay to EndPayment, which fires either PurchaseSucceeded or PurchaseFailed.
 */
#include "game/store/iap/BillingClient.h"

#include "game/common/LanguageManager.h"
#include "game/display/LocalizeUtils.h"
#include "game/player/TimeManager.h"
#include "game/ui/pages/UGUIDialogPage.h"
#include "game/ui/pages/UGUIMaskPage.h"

using namespace engine;

void BillingClient::QueryInventory() {
    Ask("inventory", {}, {this, [this](const Json& answer) {
                              if (!answer.IsNull())
                                  InventoryAnswered.Invoke(ReadRecord<StoreInventory>(answer));
                          }});
}

void BillingClient::Purchase(const IAP::IAPProduct& product) {
    const Text name = LocalizeUtils::GetIAPName(product.primaryKey);
    // Only the id is copied, since this runs when the player presses Buy and can't count on the
    // product reference by then.
    const auto agree = [this, id = product.productId, start = TimeManager::InstAC()->ServerTime()] {
        // Consent that comes too late ends as Canceled, without a question to the store. If
        // Patience were 60, a dialog opened at 1000 could still pay at 1059, but not at 1060.
        const bool isInTime = TimeManager::InstAC()->ServerTime() < start + StorePurchase::Patience;
        isInTime ? Pay(id) : PurchaseFailed.Invoke(PurchaseFault::Canceled);
    };
    UGUIDialogPage::Show("TestShop", LanguageManager::GetValue("TestShopMsg", name, product.price), "",
                         {"Cancel"}, {"Buy", {this, agree}}, {.pays = true});
}

void BillingClient::Pay(const Text& productId) {
    _isPaying = true;
    UGUIMaskPage::ShowMaskPage();
    Ask("purchase", {{"product", productId}}, {this, &BillingClient::EndPayment});
}

void BillingClient::EndPayment(const Json& answer) {
    _isPaying = false;
    UGUIMaskPage::HideMaskPage();
    if (answer.Contains("orderId")) return PurchaseSucceeded.Invoke(ReadRecord<StorePurchase>(answer));
    // The starting value stands for an answer that names no fault, such as none at all.
    auto fault = PurchaseFault::Unanswered;
    FromText(TypeOf<PurchaseFault>(), &fault, answer["fault"].ToText());
    PurchaseFailed.Invoke(fault);
}

void BillingClient::Consume(const Text& orderId) {
    Ask("consume", {{"order", orderId}}, {this, [this, orderId](const Json& answer) {
                                              // Without an answer nothing fires, so IAPManager
                                              // keeps the order among its paid ones until the
                                              // store is opened again.
                                              if (!answer.IsNull()) Consumed.Invoke(orderId);
                                          }});
}

/// Asks the store. Nobody hears its answer once another player is there.
void BillingClient::Ask(const char* what, ServiceClient::Fields fields, ServiceClient::Answer handle) {
    ++_questions;
    fields.push_back({"player", _buyer});
    ServiceClient::Ask(*this, Text("shop/") + what, fields, {this, [this, handle](const Json& answer) {
                                                                 // Counted down before the buyer is compared, so that
                                                                 // IsWaiting also ends for answers that are dropped.
                                                                 --_questions;
                                                                 if (_buyer == Identifys::PublicId())
                                                                     handle(answer);
                                                             }});
}
