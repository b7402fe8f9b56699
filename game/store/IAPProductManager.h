#pragma once

#include "engine/core/Error.h"
#include "game/common/Singleton.h"

struct IAPProduct {
    /// The chest that comes with it; 0 for none.
    int ChestId = 0;
};

/// What is sold for real money. There is nothing yet.
class IAPProductManager : public Singleton<IAPProductManager> {
public:
    /// By the store's id. An error when there is no such product.
    IAPProduct Take(const engine::Text& productId) const {
        throw engine::Error(productId + " does not exist");
    }
};
