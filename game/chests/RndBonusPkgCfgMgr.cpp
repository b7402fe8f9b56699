/*
 * Reads the limits and contents of the map packages, which RndBonusPkgRecordMgr uses to time its
 * requests and to pay out.
 */
#include "game/chests/RndBonusPkgCfgMgr.h"

#include "engine/core/FindOr.h"
#include "game/common/DataUtil.h"
#include "game/config/ConfigTable.h"

using namespace engine;

Cost RndBonusPkgCfgMgr::GetBonus(int packageId) const { return FindOr(_bonuses, packageId, Cost::None); }

void RndBonusPkgCfgMgr::LoadConfig() {
    const ConfigTable table("rndBonusPkg");
    _interval = DataUtil::TryGetInt(table.Root(), "interval", 600);
    // Without these two entries the limits are 0, and IsNeedTryToGenerate is then false.
    _maxCnt = DataUtil::TryGetInt(table.Root(), "maxCnt", 0);
    _limitCnt = DataUtil::TryGetInt(table.Root(), "limitCnt", 0);
    _bonuses.clear();
    table.ForEachRow("bonus", [this](const ConfigRow& row) {
        _bonuses[row.Number()] = {row.Read<CostType>("t"), row.Read<int>("v", 0)};
    });
}
