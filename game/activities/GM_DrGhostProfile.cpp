#include "game/activities/GM_DrGhostProfile.h"

#include <algorithm>
#include <cmath>

#include "game/activities/BattleActivityEtcRwdCfgData.h"
#include "game/activities/DrGhostCfgData.h"
#include "game/analytics/GameAnalysis.h"
#include "game/common/DataUtil.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/GameFuncMgr.h"
#include "game/player/TimeManager.h"
#include "game/player/net/Client.h"

using namespace engine;

namespace {

const DrGhostCfgData& Rules() { return CfgDataCollection::GetDrGhostCfgData(); }
double Now() { return std::floor(TimeManager::InstAC()->ServerTime()); }

}  // namespace

void GM_DrGhostProfile::LoadProfile(const Json& record) {
    boxLevel = DataUtil::TryGetInt(record, "boxLevel", -1);
    maxWave = DataUtil::TryGetInt(record, "wav", 0);
    attackTimes = DataUtil::TryGetInt(record, "tms", 0);
    coolingStartTime = DataUtil::TryGetDouble(record, "cst", 0);
}

int GM_DrGhostProfile::GetBoxId() const {
    return CfgDataCollection::GetBattleActivityEtcRwdCfgData().GetActivityBoxId("DrGhost");
}

void GM_DrGhostProfile::ReceiveDrGhostBox() { Client::Request("ReceiveDrGhostBox"); }

bool GM_DrGhostProfile::NeedRemindReceive() const { return GameFuncMgr::IsUnlockDrGhost() && HasBox(); }

void GM_DrGhostProfile::RecordAttack() {
    if (GetAttackTimes() == 0) coolingStartTime = Now();
    ++attackTimes;
    Client::RequestWithoutMask("RecordAttackDrGhost", {coolingStartTime});
    GA::GameAnalysis::GA_AttackDrGhost();
}

int GM_DrGhostProfile::GetAttackTimes() {
    const double back = std::floor((Now() - coolingStartTime) / Rules().CoolingInterval());
    if (attackTimes <= back) attackTimes = 0;
    return attackTimes == 0 ? 0 : std::clamp(attackTimes - static_cast<int>(back), 0, Rules().AttackTimes());
}

int GM_DrGhostProfile::GetRestAttackTimes() { return Rules().AttackTimes() - GetAttackTimes(); }

int GM_DrGhostProfile::CoolingTime() {
    const int interval = Rules().CoolingInterval();
    if (GetAttackTimes() == 0) return interval;
    return interval - static_cast<int>(std::fmod(Now() - coolingStartTime, interval));
}
