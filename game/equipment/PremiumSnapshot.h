#pragma once

#include <algorithm>
#include <vector>

#include "game/equipment/Premium.h"

/// The boosts that run when a battle begins. They last until it is over.
struct PremiumSnapshot {
    std::vector<PremiumType> ActivePremiums;

    bool Has(PremiumType type) const {
        return std::ranges::find(ActivePremiums, type) != ActivePremiums.end();
    }
};
