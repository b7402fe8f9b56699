#pragma once

#include "engine/core/OrderedMap.h"
#include "game/config/DataMgrSingleton.h"
#include "game/config/TerrainName.h"

/// Over which terrain the mission of each map position is flown.
class MapBuildingCfgMgr : public DataMgrSingleton<MapBuildingCfgMgr> {
public:
    TerrainName GetScene(const engine::Text& posId) const;
    /// All positions with a terrain.
    const engine::OrderedMap<engine::Text, TerrainName>& Scenes() const { return _scenes; }

protected:
    void LoadConfig() override;

private:
    engine::OrderedMap<engine::Text, TerrainName> _scenes;
};
