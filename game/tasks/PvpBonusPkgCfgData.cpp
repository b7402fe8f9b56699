/*
 * Reads the supply package's numbers from the root of pvpBonusPkg, falling back to 2, 60, 20 and
 * 62 for missing values.
 */
#include "game/tasks/PvpBonusPkgCfgData.h"

#include "game/common/DataUtil.h"
#include "game/config/ConfigTable.h"

void PvpBonusPkgCfgData::LoadConfig() {
    const ConfigTable table("pvpBonusPkg");
    _target = DataUtil::TryGetInt(table.Root(), "target", 2);
    _interval = DataUtil::TryGetInt(table.Root(), "interval", 60);
    _score = DataUtil::TryGetInt(table.Root(), "score", 20);
    _boxId = DataUtil::TryGetInt(table.Root(), "box", 62);
}
