#pragma once

#include <algorithm>
#include <vector>

#include "game/equipment/Premium.h"

/// The boosts that are active when a battle begins. They last until its end.
struct PremiumSnapshot {
    std::vector<PremiumType> ActivePremiums;

    bool Has(PremiumType type) const {
        return std::ranges::find(ActivePremiums, type) != ActivePremiums.end();
    }
};
