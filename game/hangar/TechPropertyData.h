#pragma once

#include "engine/assets/Asset.h"
#include "engine/core/OrderedMap.h"
#include "game/config/PlaneEtcInfo.h"
#include "game/hangar/TechPropertyType.h"

/// One place in the tree of technologies.
struct TechProperty {
    TechPropertyType TpType = TechPropertyType::Null;
    std::vector<float> Properties;  // at level 1, 2, 3, …

    /// 0 before the first level.
    float GetPropertyValue(int level) const {
        return level >= 1 && level <= std::ssize(Properties) ? Properties[level - 1] : 0;
    }
};

/// What technologies do: TechPropertyData.asset.
class TechPropertyData : public engine::Asset {
public:
    /// The tree of each nature, from position 1 on.
    engine::OrderedMap<PlaneNature, std::vector<TechProperty>> PropertyData;
    /// The icons.
    engine::OrderedMap<TechPropertyType, engine::Text> EtcData;
};
