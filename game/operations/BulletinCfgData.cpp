/*
 * Reads what a bulletin has beyond a common period, and picks the table by channel.
 */
#include "game/operations/BulletinCfgData.h"

#include "game/common/GameConfig.h"

void BulletinCfgItem::Read(const ConfigRow& row) {
    BasicActivityCfgPeriod::Read(row);
    layout = row.Read<engine::Text>("layout", "");
    extraMsg = row.Read<engine::Text>("extraMsg", "");
    // The table gives hours: 2 becomes 7200 seconds.
    hideAfterCheck = 3600 * row.Read<int>("hideAfterCheck", 0);
}

const char* BulletinCfgData::GetConfigFileName() const {
    return GameFramework::GameConfigExtensions::IsStarloomChannel() ? "bulletin_Starloom" : "bulletin";
}
