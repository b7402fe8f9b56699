#pragma once

#include "engine/core/FindOr.h"
#include "game/common/Dictionaries.h"
#include "game/config/PlaneEtcInfo.h"
#include "game/hangar/TechPropertyType.h"

/// The effects of all technologies of a plane, added up.
class TechPropertyWrapper {
public:
    TechPropertyWrapper() = default;
    /// Takes the level of each position.
    TechPropertyWrapper(PlaneNature nature, const IntIntDictionary& levels);

    float GetAttrOrDefault(TechPropertyType type) const { return engine::FindOr(_attrDic, type, 0); }

private:
    engine::OrderedMap<TechPropertyType, float> _attrDic;
};
