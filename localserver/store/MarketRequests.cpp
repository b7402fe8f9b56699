/*
 * Answers the store's requests for gold, market goods and membership. Gold and membership are paid
 * for here before they are given, while a Market built for the single request takes the payment
 * for its own goods. The festival's extra gold is worked out by FestivalOffers and given together
 * with the pack.
 */
#include "localserver/store/MarketRequests.h"

#include "game/config/CfgDataCollection.h"
#include "game/store/GoldExchangeDataMgr.h"
#include "game/store/VipCfgData.h"
#include "localserver/store/FestivalOffers.h"
#include "localserver/store/Market.h"

using namespace engine;

void MarketRequests::GoldExchange(const Text& packId, const Text&) {
    const auto& packs = GoldExchangeDataMgr::Inst()->GetExchangeData();
    const auto pack = packs.find(packId);
    if (pack == packs.end()) throw Error("there is no pack of gold " + packId.Str());
    player->Pay({CostType::diamond, pack->second.diamond});
    // The festival is judged by the time of this request, and it knows the pack by its index, not
    // by the id that the game sent.
    const int addition = FestivalOffers(*player, Seconds()).Gold(pack->second.index);
    player->Give({CostType::gold, pack->second.gold + addition});
}

void MarketRequests::MarketPurchase(const Text& itemId) {
    Market(*player).Sell(itemId);
    Reply("MarketPurchaseSuccess", Json::Object());
}

/// A game that asks too early has other offers or another clock, so it gets everything anew.
void MarketRequests::MarketFresh() {
    const bool isNew = Market(*player).Renew();
    wantsProfile = !isNew;
    Reply(isNew ? "MarketFreshSuccess" : "MarketFreshFail", Json::Object());
}

void MarketRequests::PurchaseVip(int vipId) {
    const VipCfgInfo* offer = CfgDataCollection::GetVipCfgData().GetVipCfgInfo(vipId);
    if (!offer) throw Error("there is no membership " + std::to_string(vipId));
    player->Pay(offer->price);
    player->ProlongVip(offer->sustain);
    // The membership is prolonged in seconds, but the reply tells whole days: 2592000 seconds
    // become 30.
    Reply("UpdateProfile", Json::Object{{"_PVip", std::nearbyint(offer->sustain / 86400)}});
}
