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
class PurchaseWorkflow : public Singleton<PurchaseWorkflow> {
public:
    using Handler = engine::Callable<void()>;

    /// Starts a purchase. It replaces one that the player has not decided yet, whose page then takes nothing
    /// any more. The last handler runs when not even his diamonds are enough.
    void StartPurchase(const std::vector<Cost>& price, const Handler& onPurchaseSuccess,
                       const Handler& onDiamondNotEnough = {});
    void StartPurchase(const Cost& price, const Handler& onPurchaseSuccess,
                       const Handler& onDiamondNotEnough = {}) {
        StartPurchase(std::vector{price}, onPurchaseSuccess, onDiamondNotEnough);
    }

    /// Runs when the player has agreed to pay with diamonds what is missing.
    void OnTapTryToUseDiamond();
    /// Gives back what was taken last, diamonds for diamonds: for a handler that can't hand over the goods.
    void GiveBack();

private:
    void Pay();

    int _number = 0;  // of the purchase; that of an earlier one is no longer valid
    std::vector<Cost> _price;
    std::vector<Cost> _taken;
    Handler _onPurchaseSuccess;
    Handler _onDiamondNotEnough;
};
