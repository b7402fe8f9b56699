#pragma once

#include "localserver/Requests.h"

/// Requests for the store's changing offers: planes, blueprints, and gifts of festivals.
class OfferRequests : public Requests {
public:
    /// The game has chosen the plane that the store offers next. When it can't be this one, or not yet, the
    /// offer stays as it is.
    void FreshPushPlane(const engine::Text& planeCode, const engine::Text& category,
                        const engine::Text& startsAnew);
    void PurchasePushPlane(const engine::Text& planeCode, int kind, const engine::Text& category,
                           const engine::Text& channel);
    void PurchaseBlueprintGift(int gift);
    void ReceiveFestivalGiftFree(int festival);

private:
    /// When the game made the request, on the clock of its offers.
    double TimeInGame() const { return Seconds() + player->OffersAhead(); }
};
