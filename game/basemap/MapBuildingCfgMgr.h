#pragma once

#include "engine/core/OrderedMap.h"
#include "game/config/DataMgrSingleton.h"
#include "game/config/TerrainName.h"

/// Knows over which terrain the mission of each map position is flown.
class MapBuildingCfgMgr : public DataMgrSingleton<MapBuildingCfgMgr> {
public:
    TerrainName GetScene(const engine::Text& posId) const;
    /// The terrains of all positions.
    const engine::OrderedMap<engine::Text, TerrainName>& Scenes() const { return _scenes; }

protected:
    void LoadConfig() override;

private:
    engine::OrderedMap<engine::Text, TerrainName> _scenes;
};
