/*
 * Sums effects by type, so two positions that improve the same attribute add up in one entry.
 */
#include "game/hangar/TechPropertyWrapper.h"

#include "game/hangar/TechPropertyMgr.h"

TechPropertyWrapper::TechPropertyWrapper(PlaneNature nature, const IntIntDictionary& levels) {
    for (const auto& [position, level] : levels) {
        const TechProperty& tech = TechPropertyMgr::Inst()->GetTechProperty(nature, position);
        _attrDic[tech.TpType] += tech.GetPropertyValue(level);
    }
}
