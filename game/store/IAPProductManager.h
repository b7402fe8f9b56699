#pragma once

#include "engine/core/Error.h"
#include "game/common/Singleton.h"

struct IAPProduct {
    /// The chest that comes with the product; 0 for none.
    int ChestId = 0;
};

/// The products that are sold for real money. There are none yet.
class IAPProductManager : public Singleton<IAPProductManager> {
public:
    /// The product with this id of the store. An unknown id is an error.
    IAPProduct Take(const engine::Text& productId) const {
        throw engine::Error(productId + " does not exist");
    }
};
