/*
 * Reads the terrain number of map positions from the mapPosCfg table and answers by position; an
 * unlisted position is logged and gets TerrainName::HL.
 */
#include "game/basemap/MapBuildingCfgMgr.h"

#include "engine/data/Numbers.h"
#include "engine/data/Texts.h"
#include "game/common/Debugger.h"
#include "game/config/ConfigTable.h"

using namespace engine;

TerrainName MapBuildingCfgMgr::GetScene(const Text& posId) const {
    const auto found = _scenes.find(posId);
    if (found != _scenes.end()) return found->second;
    Debugger::LogError("位置为定义场景: " + posId);
    return TerrainName::HL;
}

// The number of the terrain may be followed by a note: "3,the northern pass".
void MapBuildingCfgMgr::LoadConfig() {
    _scenes.clear();
    ConfigTable("mapPosCfg").ForEachRow([this](const ConfigRow& row) {
        const auto terrain = ReadNumber<int>(Split(row.Value().ToText(), ',')[0]);
        if (!terrain) row.Fail("", "it does not begin with the number of a terrain");
        // A number without a terrain leaves the position out, so GetScene later logs it and falls
        // back.
        if (TerrainNameHelper::IsDefinedTerrain(*terrain))
            _scenes[row.Name()] = TerrainNameHelper::GetTerrain(*terrain);
    });
}
