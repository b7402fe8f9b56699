/*
 * Handles the offers that change with time: the plane that the store promotes, blueprint gifts and
 * the festival's free gift. The first two live in profiles that are read with Get, checked,
 * changed and put back with Set; a change without that last step would be lost. The promoted plane
 * goes by TimeInGame, the others by Seconds.
 */
#include "localserver/store/OfferRequests.h"

#include "game/config/PlaneEtcInfoMgr.h"
#include "game/store/offers/BlueprintGiftProfile.h"
#include "game/store/offers/PushPlaneManager.h"
#include "localserver/player/Reward.h"
#include "localserver/store/FestivalOffers.h"

using namespace engine;

void OfferRequests::FreshPushPlane(const Text& planeCode, const Text&, const Text& startsAnew) {
    auto offer = player->Get<PushPlaneManager>();
    const PlaneEtcInfo* plane = PlaneEtcInfoMgr::Inst()->GetPlaneEtcInfo(planeCode);
    // The test for a null plane has to stay first, since the conditions after it use the pointer.
    const bool isSuitable = plane && plane->IsOpen && plane->IsPushPlane(player->LocalTime()) &&
                            player->HasUnlocked(*plane) && !player->OwnsPlane(planeCode);
    if (isSuitable && offer.IsOver(TimeInGame())) {
        offer.Promote({planeCode, plane->Category, startsAnew == "1"}, TimeInGame());
        player->Set(offer);
    }
    // The answer is the same whether or not the plane was taken, and carries the offer that is now
    // in force.
    Reply("FreshPushPlaneSuc", Json::Object{{PushPlaneManager::ProfileKey, WriteRecord(offer).Write()}});
}

void OfferRequests::PurchasePushPlane(const Text& planeCode, int kind, const Text&, const Text&) {
    auto offer = player->Get<PushPlaneManager>();
    const PlaneEtcInfo* plane = PlaneEtcInfoMgr::Inst()->GetPlaneEtcInfo(planeCode);
    if (!plane || !offer.IsForSale(planeCode, TimeInGame()) || player->OwnsPlane(planeCode))
        throw Error("the store does not offer him the plane " + planeCode.Str());
    // Kind and price are worked out here, and the game's kind only has to agree with them.
    // Cost::None has to be an error, or the plane would be given without a payment.
    const auto [offered, price] = player->OfferOf(*plane);
    if (offered != kind || price == Cost::None)
        throw Error(planeCode.Str() + " is not for sale at this price");
    player->Pay(price);
    Reward reward;
    reward.AddPlane(planeCode);
    reward.Add("LT", planeCode, plane->GiveBlueprint);
    reward.GiveTo(*player);
    offer.NotePurchase();
    player->Set(offer);
}

void OfferRequests::PurchaseBlueprintGift(int gift) {
    auto gifts = player->Get<BlueprintGiftProfile>();
    // The bounds are checked before the number is used for a gift. As a size_t, -1 would become a
    // huge index below.
    if (!gifts.IsOpen(Seconds()) || gift < 0 || gift >= gifts.Count() ||
        gifts.StatusOf(gift) != BlueprintGiftStatus::CanBuy)
        throw Error("the store does not offer him blueprints number " + std::to_string(gift));
    const BlueprintGift& offer = gifts.GetGiftData()[static_cast<size_t>(gift)];
    player->Pay({CostType::diamond, offer.Diamonds});
    Reward reward;
    reward.Add("LT", offer.PlaneId, offer.BlueprintAmount);
    reward.GiveTo(*player);
    gifts.Purchase(gift);
    player->Set(gifts);
}

void OfferRequests::ReceiveFestivalGiftFree(int festival) {
    FestivalOffers(*player, Seconds()).GiveFreeGift(festival);
}
