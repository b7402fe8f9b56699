#include "localserver/requests/ActivityRequests.h"

#include "game/common/DataUtil.h"
#include "game/config/CfgDataCollection.h"
#include "localserver/ChestContent.h"

using namespace engine;

void ActivityRequests::RecordAttackDrGhost(double coolingStartTime) {
    Json record = (*player)["ActivityMode"]["DrGhost"];
    const bool isCounted = coolingStartTime == DataUtil::TryGetDouble(record, "cst", 0);
    record.Set("tms", isCounted ? DataUtil::TryGetInt(record, "tms", 0) + 1 : 1);
    record.Set("cst", coolingStartTime);
    player->Set("ActivityMode", "DrGhost", record);
}

void ActivityRequests::ReceiveDrGhostBox() {
    Json record = (*player)["ActivityMode"]["DrGhost"];
    const int level = DataUtil::TryGetInt(record, "boxLevel", -1);
    if (level < 0) throw Error("no chest of Doctor Ghost");
    const int chestId = CfgDataCollection::GetBattleActivityEtcRwdCfgData().GetActivityBoxId("DrGhost");
    const ModeChestRewardCfgData& chests = CfgDataCollection::GetModeChestRewardCfgData();
    ChestContent(*player, chestId, chests.GetModeChestTotalReward(chestId, level), "DrGhost").Give();
    record.Set("boxLevel", -1);
    player->Set("ActivityMode", "DrGhost", record);
}
