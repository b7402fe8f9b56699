/*
 * Reads the battle limits from the root of the table, with 0 as the fallback for each.
 */
#include "game/activities/DrGhostCfgData.h"

#include "game/common/DataUtil.h"
#include "game/config/ConfigTable.h"

void DrGhostCfgData::LoadConfig() {
    const ConfigTable table("drGhostPeriod");
    _attackTimes = DataUtil::TryGetInt(table.Root(), "times", 0);
    _coolingInterval = DataUtil::TryGetInt(table.Root(), "interval", 0);
    _maxWave = DataUtil::TryGetInt(table.Root(), "maxWave", 0);
}
