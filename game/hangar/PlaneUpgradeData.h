#pragma once

#include "engine/assets/Asset.h"
#include "game/config/PlaneAttrType.h"
#include "game/config/PlaneCategory.h"

/// What new levels of planes cost and bring: PlaneUpgradeData.asset. The first number of a
/// list belongs to level 1.
class PlaneUpgradeData : public engine::Asset {
public:
    using Numbers = engine::OrderedMap<PlaneCategory, int>;
    using Levels = engine::OrderedMap<PlaneCategory, std::vector<int>>;

    Numbers MaxLevelData;

    // From this level to the next one.
    Levels BlueprintData;
    Levels GoldData;
    Levels ExpData;

    // At this level.
    Levels MaxBlueprintData;  // as many can be kept
    engine::OrderedMap<PlaneCategory, engine::OrderedMap<PlaneAttrType, std::vector<float>>> AttrData;

    // For a blueprint.
    Numbers ExchangeGoldData;  // that is one too many
    Numbers DonationGoldData;
    Numbers DonationEqualNumData;  // so much of the day's donations
};
