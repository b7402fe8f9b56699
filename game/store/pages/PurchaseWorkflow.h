#pragma once

#include "game/common/Cost.h"
#include "game/common/Singleton.h"

/// Pays for something in the game, the same way everywhere:
///
///     PurchaseWorkflow::Inst()->StartPurchase(price, {this, &PopPage_Shop::OnBought});
///
/// When the player has enough, the price is taken and OnBought runs immediately: it changes the record and
/// tells the server. Otherwise a page says what is missing, and offers to pay with diamonds instead. Nothing
/// is taken before he agrees.
///
/// Pages can stay open overnight, and their offers end. `StartPurchaseWhile` sells only what still holds.
class PurchaseWorkflow : public Singleton<PurchaseWorkflow> {
public:
    using Handler = engine::Callable<void()>;
    using Condition = engine::Callable<bool()>;

    /// Starts a purchase. It replaces one that the player has not decided yet, whose page then takes nothing
    /// any more. The last handler runs when not even his diamonds are enough.
    void StartPurchase(const std::vector<Cost>& price, const Handler& onPurchaseSuccess,
                       const Handler& onDiamondNotEnough = {}) {
        Start({}, price, onPurchaseSuccess, onDiamondNotEnough);
    }
    void StartPurchase(const Cost& price, const Handler& onPurchaseSuccess,
                       const Handler& onDiamondNotEnough = {}) {
        StartPurchase(std::vector{price}, onPurchaseSuccess, onDiamondNotEnough);
    }

    /// Starts a purchase of something that can end or change. `isOffered` tells whether the player still gets
    /// all that he has read, for that price. When he doesn't, he is told so, and nothing is taken. False when
    /// that is so already.
    bool StartPurchaseWhile(const Condition& isOffered, const Cost& price, const Handler& onPurchaseSuccess) {
        return Start(isOffered, {price}, onPurchaseSuccess, {});
    }

    /// Runs when the player has agreed to pay with diamonds what is missing.
    void OnTapTryToUseDiamond();
    /// Gives back what was taken last, diamonds for diamonds: for a handler that can't hand over the goods.
    void GiveBack();

private:
    bool Start(const Condition& isOffered, const std::vector<Cost>& price, const Handler& onPurchaseSuccess,
               const Handler& onDiamondNotEnough);
    bool CheckOffer() const;
    void OfferDiamonds();
    void Pay();

    int _number = 0;  // of the purchase; that of an earlier one is no longer valid
    std::vector<Cost> _price;
    std::vector<Cost> _taken;
    Handler _onPurchaseSuccess;
    Handler _onDiamondNotEnough;
    Condition _isOffered;  // none for what never changes
};
