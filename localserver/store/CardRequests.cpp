/*
 * Gives the two rewards that follow a payment: the monthly card's diamonds and the plane for a
 * first purchase. Both check the player's records first and throw an error when nothing is due.
 */
#include "localserver/store/CardRequests.h"

#include "game/player/GameEtcProfile.h"
#include "game/store/FirstPurchaseGift.h"
#include "game/store/MonthlyCardProfile.h"
#include "game/store/iap/IAPProductManager.h"
#include "localserver/player/Reward.h"

using namespace engine;
using IAP::IAPProductManager;

void CardRequests::ReceiveMonthlyReward() {
    auto card = player->Get<MonthlyCardProfile>();
    if (card.StatusAt(GiftSeconds(), player->Zone()) != CardStatus::CanReceive)
        throw Error("the monthly card has no reward now");
    const auto* product = IAPProductManager::Inst()->Take(IAP::IAPType::MonthlyCard, 0);
    player->Give({CostType::diamond, product->Amount(IAP::IAPResType::diamond)});
    // Noting the reward in the card, and storing the card, is what makes the next StatusAt know of
    // it.
    card.CountReward(GiftSeconds());
    player->Set(card);
}

void CardRequests::ReceiveFristPurchaseIAPReward() {
    if (!player->Get<GameEtcProfile>().IsBuyIAPAfterVersion160())
        throw Error("the player has bought nothing yet");
    // Owning the plane is itself the mark that the gift was given; no other record is kept.
    if (player->OwnsPlane(FirstPurchaseGift::Plane)) throw Error("the player has this gift already");
    Reward gift;
    gift.AddPlane(FirstPurchaseGift::Plane);
    gift.GiveTo(*player);
    ShowReward("fCharge", gift.Content());
}
