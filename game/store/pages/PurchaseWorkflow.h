#pragma once

#include "game/common/Cost.h"
#include "game/common/Singleton.h"

/// Pays for something in the game, the same way everywhere:
///
///     PurchaseWorkflow::Inst()->StartPurchase(price, {this, &PopPage_Shop::OnBought});
///
/// When the player has enough, it is taken, and OnBought runs at once: it changes the record and tells the
/// server. Otherwise a page says what is missing, and offers to pay that in diamonds. Until he does, nothing
/// is taken.
class PurchaseWorkflow : public Singleton<PurchaseWorkflow> {
public:
    using Handler = engine::Callable<void()>;

    /// In place of a purchase that he has not made up his mind about. The last handler runs when not even his
    /// diamonds are enough.
    void StartPurchase(const std::vector<Cost>& price, const Handler& onPurchaseSuccess,
                       const Handler& onDiamondNotEnough = {});
    void StartPurchase(const Cost& price, const Handler& onPurchaseSuccess,
                       const Handler& onDiamondNotEnough = {}) {
        StartPurchase(std::vector{price}, onPurchaseSuccess, onDiamondNotEnough);
    }

    /// He agreed to pay what is missing in diamonds.
    void OnTapTryToUseDiamond();

private:
    void Pay();

    std::vector<Cost> _price;
    Handler _onPurchaseSuccess;
    Handler _onDiamondNotEnough;
};
