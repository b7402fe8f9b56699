#pragma once

#include "engine/assets/Asset.h"
#include "engine/core/OrderedMap.h"
#include "game/battle/units/Coord.h"
#include "game/battle/units/SpecificType.h"
#include "game/config/DataMgrSingleton.h"
#include "game/config/TerrainName.h"

/// Where units stand on each terrain, by keys such as "HG_AAMissile_0": EtcUnitCoordData.asset.
class EtcUnitCoordData : public engine::Asset {
public:
    engine::OrderedMap<engine::Text, Coord> CoordData;
};

class EtcUnitCoordMgr : public DataMgrSingleton<EtcUnitCoordMgr> {
public:
    /// Where a unit stands. For a place that the table lacks it is high in the air, and the log says so.
    Coord GetUnitCoord(TerrainName scene, SpecificType specType, int idx) const;

protected:
    void LoadConfig() override;

private:
    engine::Ref<EtcUnitCoordData> _etcUnitCoordData;
};
