#pragma once

#include "engine/assets/Asset.h"
#include "engine/core/OrderedMap.h"
#include "game/config/PlaneEtcInfo.h"
#include "game/hangar/TechPropertyType.h"

/// The technology at one position of the tree.
struct TechProperty {
    TechPropertyType TpType = TechPropertyType::Null;
    std::vector<float> Properties;  // at level 1, 2, 3, …

    /// The effect at this level; 0 before the first one.
    float GetPropertyValue(int level) const {
        return level >= 1 && level <= std::ssize(Properties) ? Properties[level - 1] : 0;
    }
};

/// The effects of technologies: TechPropertyData.asset.
class TechPropertyData : public engine::Asset {
public:
    /// The technologies of each nature, beginning with position 1.
    engine::OrderedMap<PlaneNature, std::vector<TechProperty>> PropertyData;
    /// The icons of the technologies.
    engine::OrderedMap<TechPropertyType, engine::Text> EtcData;
};
