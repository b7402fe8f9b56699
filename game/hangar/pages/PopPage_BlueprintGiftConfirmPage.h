#pragma once

#include "game/hangar/pages/BlueprintOfferModel.h"

class PopPage_BlueprintGiftConfirmPageModel : public BlueprintOfferModel {
public:
    void ShowOffer(const engine::Text& planeCode, int amount, const Cost& cost,
                   engine::Callable<void()> action, engine::Callable<bool()> isOffered);
    void OnTapPurchase();

private:
    void OnPaid();

    engine::Callable<void()> onTapPurchase;
    engine::Callable<bool()> _isOffered;
};

/// Asks before the player buys blueprints for a plane that the store offers.
class PopPage_BlueprintGiftConfirmPage : public PageWith<PopPage_BlueprintGiftConfirmPageModel> {
public:
    struct Params {
        engine::Text PlaneCode;
        ::Cost Cost;
        int Amount;
        engine::Callable<void()> Action;          // called after the payment
        engine::Callable<bool()> IsOffered = {};  // whether this offer still holds
    };

protected:
    void OnBringIn() override;
};
