#pragma once

#include "engine/assets/Asset.h"
#include "game/config/PlaneAttrType.h"
#include "game/config/PlaneCategory.h"

/// The prices and effects of planes' levels: PlaneUpgradeData.asset. The first number of a list belongs to
/// level 1.
class PlaneUpgradeData : public engine::Asset {
public:
    using Numbers = engine::OrderedMap<PlaneCategory, int>;
    using Levels = engine::OrderedMap<PlaneCategory, std::vector<int>>;

    Numbers MaxLevelData;

    // For the step from this level to the next.
    Levels BlueprintData;
    Levels GoldData;
    Levels ExpData;

    // For this level.
    Levels MaxBlueprintData;  // the most blueprints that a player can keep
    engine::OrderedMap<PlaneCategory, engine::OrderedMap<PlaneAttrType, std::vector<float>>> AttrData;

    // For a single blueprint.
    Numbers ExchangeGoldData;  // gold for one that the player can't keep
    Numbers DonationGoldData;
    Numbers DonationEqualNumData;  // how much it counts for the day's donations
};
