#pragma once

#include "engine/core/FindOr.h"
#include "game/common/Dictionaries.h"
#include "game/config/PlaneEtcInfo.h"
#include "game/hangar/TechPropertyType.h"

/// What the technologies of a plane do together.
class TechPropertyWrapper {
public:
    TechPropertyWrapper() = default;
    /// From the level of each position.
    TechPropertyWrapper(PlaneNature nature, const IntIntDictionary& levels);

    float GetAttrOrDefault(TechPropertyType type) const { return engine::FindOr(_attrDic, type, 0); }

private:
    engine::OrderedMap<TechPropertyType, float> _attrDic;
};
