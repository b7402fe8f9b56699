#pragma once

#include <vector>

#include "engine/core/Callable.h"
#include "engine/data/Format.h"

/// One part of the content of a chest or an event.
struct RewardContentItem {
    engine::Text k1;  // its kind, such as "LT" for blueprints
    engine::Text k2;  // which one; absent for plain amounts
    int amount = 0;

    engine::Text ToString() const {
        return engine::Format("[ChestContentItem: k1={0}, k2={1}, amount={2}]", k1, k2, amount);
    }
    friend bool operator==(const RewardContentItem&, const RewardContentItem&) = default;
};

// The functions that pages call when they open a chest.
using GetChestIdCallback = engine::Callable<int()>;
using GetChestContentCallback = engine::Callable<std::vector<RewardContentItem>()>;
