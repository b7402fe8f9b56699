/*
 * Finds where a ground unit stands by a text key made of terrain, kind and index.
 */
#include "game/battle/ground/EtcUnitCoordMgr.h"

#include "engine/reflect/TextConversion.h"
#include "game/common/DataAsset.h"

using namespace engine;

void EtcUnitCoordMgr::LoadConfig() {
    _etcUnitCoordData = FindDataAsset<EtcUnitCoordData>("EtcUnitCoordData");
}

Coord EtcUnitCoordMgr::GetUnitCoord(TerrainName scene, SpecificType specType, int idx) const {
    const Text key = ToText(scene) + "_" + ToText(specType) + "_" + ToText(idx);
    const auto found = _etcUnitCoordData->CoordData.find(key);
    // Only an exact match counts, so keys in the asset need the same order and underscores.
    if (found != _etcUnitCoordData->CoordData.end()) return found->second;
    Log::Error(key + "   未配置.");
    return {{0, 1000, 0}, {}};
}
