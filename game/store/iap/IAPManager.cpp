/*
 * Leads a purchase from the catalogue to the store, on to the game server and back to the store to
 * be consumed. OpenStore has to come first, and purchases are turned away until its inventory has
 * arrived. New payments and unfinished ones from an inventory both go through Verify, which enters
 * the order in _paid. It stays there until the store confirms that it is consumed, or the store is
 * opened anew.
 */
#include "game/store/iap/IAPManager.h"

#include <algorithm>

#include "engine/data/Format.h"
#include "game/analytics/GameAnalysis.h"
#include "game/common/DontDestroy.h"
#include "game/common/GameConfig.h"
#include "game/common/LanguageManager.h"
#include "game/display/UIDataUtils.h"
#include "game/player/RememberedNames.h"
#include "game/player/net/Client.h"
#include "game/player/net/ServerDialog.h"
#include "game/store/iap/IAPProductManager.h"
#include "game/ui/pages/TipsMar.h"

using namespace engine;
using IAP::IAPProduct;
using IAP::IAPProductManager;

void IAPManager::OpenStore() {
    // A BillingClient serves the one buyer it was made for, so a new login needs a new one.
    if (_store) _store->Object()->Destroy();
    SceneObject* store = SceneObject::Create("Store");
    store->Add<DontDestroy>();
    _store = store->Add<BillingClient>();
    _store->InventoryAnswered.Add({this, &IAPManager::OnInventory});
    _store->PurchaseSucceeded.Add({this, &IAPManager::OnPurchase});
    _store->PurchaseFailed.Add({this, &IAPManager::OnFault});
    _store->Consumed.Add({this, &IAPManager::OnConsumed});
    // Both belong to the store before. If they were kept, buying could begin before the new
    // inventory is known, and another player's orders would block products.
    _hasInventory = false;
    _paid.clear();
    _store->QueryInventory();
}

void IAPManager::PurchaseProduct(const Text& productId) {
    const IAPProduct* product = IAPProductManager::Inst()->Take(productId);
    const Text obstacle = Obstacle(product);
    if (obstacle.IsNone()) return _store->Purchase(*product);
    TipsMar::Create(obstacle, UIDataUtils::RED_TXT_COLOR);
    if (_store && !_store->IsPaying()) _store->QueryInventory();  // the next try may do better
}

Text IAPManager::Obstacle(const IAPProduct* product) const {
    // The order of these checks matters: the later ones use product and _store, which the earlier
    // ones have tested. PurchaseProduct also relies on them when it uses both pointers.
    if (!IAPEnable) return "StoreClosed";
    if (!product) return "NotForSale";
    if (!_store || !_hasInventory) return "StoreUnavailable";
    if (_store->IsPaying()) return "PurchaseRunning";
    const auto isSame = [&](const auto& order) { return order.second == product->productId; };
    return std::ranges::any_of(_paid, isSame) ? Text("PurchaseOwned") : Text();
}

void IAPManager::OnInventory(const StoreInventory& inventory) {
    _hasInventory = true;
    for (const auto& [productId, price] : inventory.prices)
        IAPProductManager::Inst()->UpdateProductPrice(productId, price);
    // An inventory sends paid orders to the game server again, even those already in _paid. The
    // map is keyed by order, so a repeat makes no second entry.
    for (const StorePurchase& purchase : inventory.purchases)
        if (purchase.state == StorePurchaseState::Paid) Verify(purchase);
}

void IAPManager::OnPurchase(const StorePurchase& purchase) {
    // A purchase in another state isn't entered in _paid. A later inventory takes it to Verify
    // once its state is Paid.
    if (purchase.state == StorePurchaseState::Paid) return Verify(purchase);
    TipsMar::Create("PurchasePending");
}

void IAPManager::OnFault(PurchaseFault fault) {
    Log::Info("purchase failed: " + ToText(fault));
    // The key is built from the fault's name: Canceled gives "PurchaseCanceled". A new fault
    // therefore needs a text of its own.
    TipsMar::Create("Purchase" + ToText(fault), UIDataUtils::RED_TXT_COLOR);
    _store->QueryInventory();  // he may have paid all the same
}

void IAPManager::Verify(const StorePurchase& purchase) {
    Log::Info(Format("{0} is paid: order {1}", purchase.productId, purchase.orderId));
    _paid[purchase.orderId] = purchase.productId;
    const bool isPartners = GameFramework::GameConfigExtensions::IsStarloomChannel();
    Client::Request(isPartners ? "InAppPurchase_Starloom" : "InAppPurchase_GooglePlay",
                    {purchase.receipt, purchase.signature, purchase.orderId});
    GA::GameAnalysis::ChargeRequest(purchase.orderId, purchase.productId);
}

void IAPManager::VerificationSuccess(const Text& receiptId, const Text& productId, bool isTest) {
    Log::Info(Format("{0} is delivered: order {1}", productId, receiptId));
    // Consumed only after delivery, because an unfinished order is resumed from the store's record
    // of it.
    if (_store) _store->Consume(receiptId);
    if (!isTest) GA::GameAnalysis::ChargeSuccess(receiptId);
    GA::GameAnalysis::PurchaseIAP(productId, isTest);
}

/// The purchase stays at the store, so that the goods can still come. The player hears of it once.
void IAPManager::VerificationFailed(const Text& receiptId, const Text& productId, bool) {
    Log::Error(Format("the game server refuses order {0} of {1}", receiptId, productId));
    // A refused order is verified again with later inventories, so the refusal can come back; the
    // remembered id keeps the dialog from returning. The order also stays in _paid, which blocks
    // buying the same product meanwhile.
    RememberedNames told("RefusedReceipts");
    if (told.Contains(receiptId)) return;
    told.Add({receiptId});
    ServerDialog::Show("PurchaseRefused", LanguageManager::GetValue("PurchaseRefusedMsg", receiptId), "",
                       {"OK"});
}
