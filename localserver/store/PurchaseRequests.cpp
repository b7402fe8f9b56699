/*
 * Delivers the goods of a paid receipt once, and opens bought chests. The receipt has to be
 * signed, name the same order and this player, and name a known product; only then does
 * TakeReceipt tell a first delivery from a repeated one.
 */
#include "localserver/store/PurchaseRequests.h"

#include "game/common/Identifys.h"
#include "game/store/iap/IAPProductManager.h"
#include "localserver/chests/ChestContent.h"
#include "localserver/platform/TestShop.h"
#include "localserver/store/BoughtGoods.h"

using namespace engine;

void PurchaseRequests::InAppPurchase_GooglePlay(const Text& receipt, const Text& signature,
                                                const Text& orderId) {
    // A receipt that can't be parsed goes on to the checks as an empty value.
    const Json paid = Json::Parse(receipt).value_or(Json());
    const auto* product = IAP::IAPProductManager::Inst()->Take(paid["productId"].ToText());
    const bool isGood = TestShop(players->Folder()).HasSigned(receipt, signature) &&
                        paid["orderId"].ToText() == orderId &&
                        paid["buyer"].ToText() == Identifys::PublicId(player->UserId());
    Json reply = Json::Object{{"ProductId", paid["productId"]}, {"ReceiptId", orderId}, {"Test", true}};
    if (!isGood || !product) return Reply("VerificationFailed", std::move(reply));
    // This comes after the checks, so that a receipt that fails them does not use up its order.
    if (player->TakeReceipt(orderId)) {
        // The goods go by the time in the receipt, or by that of the request if it has none.
        BoughtGoods goods(*player, *product, paid["time"].Number().value_or(Seconds()));
        goods.Deliver();
        reply.Set("Bonus", goods.Bonus());
    } else {
        reply.Set("Repeated", true);
    }
    Reply("VerificationSuccess", std::move(reply));
}

void PurchaseRequests::OpenIAPChest(int chestId) {
    const ChestIdData chest = BoughtGoods::TakeChest(*player, chestId);
    ChestContent(*player, chestId, chest.Rank, "iap").Give();
}
