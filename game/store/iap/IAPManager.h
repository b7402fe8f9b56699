#pragma once

#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "game/common/Singleton.h"

/// Purchases at the platform's store. There is no store yet.
class IAPManager : public Singleton<IAPManager> {
public:
    /// Buys a product of the catalogue. When that can't begin, the player is told why.
    void PurchaseProduct(const engine::Text& productId);

    // These run when the game server has checked a receipt.
    void VerificationSuccess(const engine::Text& receiptId, const engine::Text& productId, bool isTest) {
        engine::Log::Warning("iap plugin not integrated");
    }
    void VerificationFailed(const engine::Text& receiptId, const engine::Text& productId, bool isTest) {
        engine::Log::Warning("iap plugin not integrated");
    }
};
