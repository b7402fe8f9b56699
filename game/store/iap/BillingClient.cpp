#include "game/store/iap/BillingClient.h"

#include "game/common/LanguageManager.h"
#include "game/player/net/ServerConfig.h"
#include "game/settings/LocalizeUtils.h"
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
    UGUIDialogPage::Show("TestShop", LanguageManager::GetValue("TestShopMsg", name, product.price), "",
                         {"Cancel"}, {"Buy", {this, [this, id = product.productId] { Pay(id); }}});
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
    auto fault = PurchaseFault::Unanswered;
    FromText(TypeOf<PurchaseFault>(), &fault, answer["fault"].ToText());
    PurchaseFailed.Invoke(fault);
}

void BillingClient::Consume(const Text& orderId) {
    Ask("consume", {{"order", orderId}}, {this, [this, orderId](const Json& answer) {
                                              if (!answer.IsNull()) Consumed.Invoke(orderId);
                                          }});
}

/// Asks the store. Without an answer it hands over null, and nothing at all once another player is there.
void BillingClient::Ask(const char* what, HttpRequest::Fields fields, Answer handle) {
    ++_questions;
    fields.push_back({"buyer", _buyer});
    StartRoutine(Wait(HttpRequest::PostForm(ServerConfig::ShopUrl() + what, fields), std::move(handle)));
}

Routine BillingClient::Wait(Ref<HttpRequest> request, Answer handle) {
    co_await request;
    --_questions;
    if (_buyer != Identifys::PublicId()) co_return;
    const bool isAnswered = request->Status() == 200;
    if (!isAnswered)
        Log::Warning(Format("the store does not answer: {0} {1}", request->Status(), request->ErrorText()));
    handle(isAnswered ? Json::Parse(request->Body()).value_or(Json()) : Json());
}
