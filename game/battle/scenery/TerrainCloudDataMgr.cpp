/*
 * Finds the table of clouds when the configuration loads and looks terrains up in it. The pointer
 * handed out leads into the table itself and is null for an unknown terrain, so callers must check
 * it.
 */
#include "game/battle/scenery/TerrainCloudDataMgr.h"

#include "engine/reflect/TextConversion.h"
#include "game/common/DataAsset.h"

using namespace engine;

void TerrainCloudDataMgr::LoadConfig() {
    _terrainCloudData = FindDataAsset<TerrainCloudData>("TerrainCloudData");
}

const CloudData* TerrainCloudDataMgr::GetCloudData(TerrainName terrain) const {
    const auto found = _terrainCloudData->Data.find(terrain);
    if (found != _terrainCloudData->Data.end()) return &found->second;
    Log::Error(ToText(terrain) + " param is not exist!!!");
    return nullptr;
}
