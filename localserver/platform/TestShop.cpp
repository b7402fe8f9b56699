/*
 * Sells the catalogue to players and remembers each purchase in the buyer's file. Handle opens the
 * file, lets one method answer from the account and change it, and then saves it. A purchase
 * begins in Sell with a signed receipt, is listed by Inventory until the game consumes it, and
 * stays in the file afterwards, because Sell looks at former purchases to decide what may be
 * bought again.
 */
#include "localserver/platform/TestShop.h"

#include <algorithm>

#include "engine/core/Error.h"
#include "engine/scene/Time.h"
#include "engine/system/Files.h"
#include "game/common/Identifys.h"
#include "game/config/CfgDataCollection.h"
#include "game/store/iap/IAPProductManager.h"
#include "game/store/offers/IAPFestivalGiftCfgData.h"
#include "localserver/Now.h"
#include "localserver/platform/ServiceAccount.h"
#include "localserver/player/Player.h"

using namespace engine;
using IAP::IAPProductManager;

/// All that a player has ever bought.
struct TestShop::Account {
    std::vector<StorePurchase> purchases;

    void Fields(RecordFields& record) { record("purchases", purchases); }
};

namespace {

bool IsConsumed(const StorePurchase& purchase) { return purchase.state == StorePurchaseState::Consumed; }

/// The festival that takes place somewhere on Earth at this time in seconds: the shop doesn't know where its
/// buyer is. None between festivals.
const FestivalGift* FestivalAt(double time) {
    const auto& festivals = CfgDataCollection::GetIAPFestivalGiftCfgData();
    // The time is tried on three clocks: UTC and those of the two outermost zones. Zones are in
    // seconds like the time, and the sum becomes milliseconds for FromUnix.
    for (const int zone : {0, Player::FirstZone, Player::LastZone}) {
        const DateTime now = DateTime::FromUnix(static_cast<int64_t>((time + zone) * 1000));
        if (const FestivalGift* festival = festivals.GetActiveFestivalGift(now)) return festival;
    }
    return nullptr;
}

/// What is paid must be delivered, so the shop itself sells no second pack of what players can have once, or
/// once in each festival.
bool IsSoldOnce(const IAP::IAPProduct& product, const StorePurchase& former) {
    // For anything but a holiday gift the type alone decides: packs for new players and planes are
    // sold once, and other products again and again.
    if (product.IAPType != IAP::IAPType::HolidayGift)
        return product.IAPType == IAP::IAPType::NewPlayerGift || product.IAPType == IAP::IAPType::PlaneGift;
    // The former purchase is dated by its own receipt. One that can't be read, or has no time,
    // counts as bought at time 0, in 1970.
    const double time = Json::Parse(former.receipt).value_or(Json())["time"].Number().value_or(0);
    const FestivalGift* festival = FestivalAt(Now());
    // Both pointers lead into the same table, so equal pointers mean the same festival. Between
    // festivals the first is null, and the former purchase doesn't stand in the way.
    return festival && festival == FestivalAt(time);
}

}  // namespace

HttpServer::Answer TestShop::Handle(const HttpServer::Request& request) const {
    const std::string_view question = std::string_view(request.path).substr(Path.size());
    const Text buyer = request.Field("player");
    ServiceAccount<Account> account(_folder, buyer);
    Json answer;
    if (question == "inventory")
        answer = Inventory(*account);
    else if (question == "purchase")
        answer = Sell(*account, buyer, request.Field("product"));
    else if (question == "consume")
        answer = Consume(*account, request.Field("order"));
    else
        return {"nothing is here", 404};
    // An Error thrown by Sell or Consume passes this line by, so the file stays as it was.
    account.Save();
    return {answer.Write()};
}

Json TestShop::Inventory(Account& account) const {
    StoreInventory inventory;
    for (const Text& id : IAPProductManager::Inst()->ProductIds())
        inventory.prices[id] = IAPProductManager::Inst()->Take(id)->price;
    for (StorePurchase& purchase : account.purchases) {
        if (IsConsumed(purchase)) continue;
        // The loop goes by reference, so this changes the account itself and Handle saves it. A
        // pending payment is thus settled by the first inventory after it.
        purchase.state = StorePurchaseState::Paid;
        inventory.purchases.push_back(purchase);
    }
    return WriteRecord(inventory);
}

Json TestShop::Sell(Account& account, const Text& buyer, const Text& productId) const {
    const auto* product = IAPProductManager::Inst()->Take(productId);
    if (!product) throw Error("the shop has no " + productId.Str());
    const auto isOwned = [&](const StorePurchase& purchase) {
        // A purchase that isn't consumed yet blocks another of the same product, whatever its
        // type. Once consumed, it does so only if the product is sold once.
        return purchase.productId == productId && (!IsConsumed(purchase) || IsSoldOnce(*product, purchase));
    };
    if (std::ranges::any_of(account.purchases, isOwned)) return Json::Object{{"fault", "Owned"}};
    const Text answer = ChosenAnswer();
    // These answers return before anything is added to the account. A product that is already
    // owned has been refused above, whatever answer is chosen.
    if (answer == "Canceled" || answer == "Failed") return Json::Object{{"fault", answer}};
    StorePurchase purchase = NewPurchase(buyer, productId);
    if (answer == "Pending") purchase.state = StorePurchaseState::Pending;
    account.purchases.push_back(purchase);
    return WriteRecord(purchase);
}

StorePurchase TestShop::NewPurchase(const Text& buyer, const Text& productId) const {
    const Text orderId = Identifys::NewUuid();
    const Json receipt = Json::Object{{"orderId", orderId},
                                      {"productId", productId},
                                      {"buyer", buyer},
                                      {"time", Time::UtcMilliseconds() / 1000}};
    // The receipt is written once, and the very same text is signed and stored. Writing it anew
    // could change a byte, and then the signature would no longer fit.
    const std::string text = receipt.Write();
    return {orderId, productId, text, Sign(text)};
}

Json TestShop::Consume(Account& account, const Text& orderId) const {
    const auto order = std::ranges::find(account.purchases, orderId, &StorePurchase::orderId);
    if (order == account.purchases.end()) throw Error("the shop has no order " + orderId.Str());
    // The purchase is only marked, not erased, since IsSoldOnce needs it later. Consuming the same
    // order twice gives the same result.
    order->state = StorePurchaseState::Consumed;
    return Json::Object();
}
