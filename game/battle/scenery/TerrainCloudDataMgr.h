#pragma once

#include "game/battle/scenery/TerrainCloudData.h"
#include "game/config/DataMgrSingleton.h"

class TerrainCloudDataMgr : public DataMgrSingleton<TerrainCloudDataMgr> {
public:
    /// None, and an error in the log, for a terrain that the table lacks.
    const CloudData* GetCloudData(TerrainName terrain) const;

protected:
    void LoadConfig() override;

private:
    engine::Ref<TerrainCloudData> _terrainCloudData;
};
