#pragma once

#include "engine/assets/Asset.h"
#include "game/equipment/Premium.h"

/// The boosts that players can buy: PremiumData.asset.
class PremiumData : public engine::Asset {
public:
    std::vector<Premium> Premiums;
};
