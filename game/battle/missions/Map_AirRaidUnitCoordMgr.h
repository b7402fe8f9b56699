#pragma once

#include "engine/core/OrderedMap.h"
#include "game/battle/units/SpecificType.h"
#include "game/config/ConfigTable.h"
#include "game/config/DataMgrSingleton.h"
#include "game/config/TerrainName.h"

/// Where units stand on the ground in air raids.
class Map_AirRaidUnitCoordMgr : public DataMgrSingleton<Map_AirRaidUnitCoordMgr> {
public:
    /// Units of one kind in the mission of one level.
    struct EtcUnitPack {
        int mactchLevel = 0;
        int packIdx = 0;
        SpecificType unitType = SpecificType::None;
        int unitLev = 0;
        /// The numbers of their places on each terrain.
        engine::OrderedMap<TerrainName, std::vector<int>> coordDic;

        std::vector<int> GetCoordIdxList(TerrainName terrain) const;
    };

    std::vector<const EtcUnitPack*> GetEtcUnitPackList(int matchLevel) const;

protected:
    void LoadConfig() override;

private:
    static EtcUnitPack ReadPack(const ConfigRow& row);

    std::vector<EtcUnitPack> _unitPackList;
};
