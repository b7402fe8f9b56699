/*
 * Looks technologies up by nature and position in the loaded asset, and gives an empty one where
 * there is no entry.
 */
#include "game/hangar/TechPropertyMgr.h"

#include "engine/core/FindOr.h"
#include "engine/reflect/TextConversion.h"
#include "game/common/DataAsset.h"

using namespace engine;

void TechPropertyMgr::LoadConfig() {
    _techPropertyData = FindDataAsset<TechPropertyData>("TechPropertyData");
}

const TechProperty& TechPropertyMgr::GetTechProperty(PlaneNature nature, int techPos) const {
    static const TechProperty none;
    const auto tree = _techPropertyData->PropertyData.find(nature);
    const bool isKnown =
        tree != _techPropertyData->PropertyData.end() && techPos >= 1 && techPos <= std::ssize(tree->second);
    // Positions count from 1 and the vector from 0, so position 3 is element 2. The empty one is
    // static because a reference to it leaves the method.
    return isKnown ? tree->second[techPos - 1] : none;
}

TechEtc TechPropertyMgr::GetTechEtc(PlaneNature nature, int techPos) const {
    const TechPropertyType type = GetTechProperty(nature, techPos).TpType;
    return {FindOr(_techPropertyData->EtcData, type, ""), ToText(type)};
}
