/*
 * Keeps count of the battles used against Doctor Ghost and of the chest earned in them. No timer
 * gives battles back: GetAttackTimes works out from the time since coolingStartTime how many have
 * returned. The remaining battles, the waiting time and the next CountAttack all rest on that
 * result.
 */
#include "game/activities/GM_DrGhostProfile.h"

#include <algorithm>
#include <cmath>

#include "game/activities/BattleActivityEtcRwdCfgData.h"
#include "game/activities/DrGhostCfgData.h"
#include "game/analytics/GameAnalysis.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/GameFuncMgr.h"
#include "game/player/TimeManager.h"
#include "game/player/net/Client.h"

using namespace engine;

namespace {

const DrGhostCfgData& Rules() { return CfgDataCollection::GetDrGhostCfgData(); }

}  // namespace

double GM_DrGhostProfile::Now() { return TimeManager::InstAC()->ServerTime(); }

void GM_DrGhostProfile::Fields(RecordFields& record) {
    record("boxLevel", boxLevel)("wav", maxWave);
    record("tms", attackTimes)("att", isAttacking).Moment("cst", coolingStartTime);
}

int GM_DrGhostProfile::GetBoxId() const {
    return CfgDataCollection::GetBattleActivityEtcRwdCfgData().GetActivityBoxId("DrGhost");
}

void GM_DrGhostProfile::ReceiveDrGhostBox() { Client::Request("ReceiveDrGhostBox"); }

bool GM_DrGhostProfile::NeedRemindReceive() const { return GameFuncMgr::IsUnlockDrGhost() && HasBox(); }

void GM_DrGhostProfile::CountWave(int wave, int chestLevel) {
    maxWave = std::max(maxWave, wave);
    boxLevel = std::max(boxLevel, chestLevel);
}

void GM_DrGhostProfile::CountAttack(double now) {
    // The clock starts only when no used battle is still cooling; restarting it later would lose
    // the time already waited. This has to precede the increment.
    if (GetAttackTimes(now) == 0) coolingStartTime = std::floor(now);
    ++attackTimes;
    isAttacking = true;
}

void GM_DrGhostProfile::RecordAttack() {
    // Counting comes first because it may set the coolingStartTime that is sent below.
    CountAttack();
    Client::RequestWithoutMask("RecordAttackDrGhost", {coolingStartTime});
    GA::GameAnalysis::GA_AttackDrGhost();
}

int GM_DrGhostProfile::GetAttackTimes(double now) {
    const double back = std::floor((now - coolingStartTime) / Rules().CoolingInterval());
    // With an interval of 3600 and 3 battles used, 2 still count after 4000 seconds. After 10800
    // seconds the stored count itself drops to 0, so even a query can change the record.
    if (attackTimes <= back) attackTimes = 0;
    return attackTimes == 0 ? 0 : std::clamp(attackTimes - static_cast<int>(back), 0, Rules().AttackTimes());
}

int GM_DrGhostProfile::GetRestAttackTimes(double now) { return Rules().AttackTimes() - GetAttackTimes(now); }

int GM_DrGhostProfile::CoolingTime() {
    const int interval = Rules().CoolingInterval();
    if (GetAttackTimes() == 0) return interval;
    // In that example 4000 seconds leave a remainder of 400, so the next battle is 3200 seconds
    // away.
    return interval - static_cast<int>(std::fmod(std::floor(Now()) - coolingStartTime, interval));
}
