/*
 * Binds the shared logic of OfficerProfile to the tables, unlock check, grace time and server
 * requests of Colonel Sato. The requests leave the record as it is; it changes through methods of
 * the base classes, such as Begin, Forget and CountStageReward.
 */
#include "game/activities/GM_ColSatoProfile.h"

#include "game/analytics/GameAnalysis.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/GameFuncMgr.h"
#include "game/config/UtilArgs.h"
#include "game/player/net/Client.h"

const WeeklyEventCfgData& GM_ColSatoProfile::Rules() const { return CfgDataCollection::GetColSatoCfgData(); }

const OfficerMissionCfgData& GM_ColSatoProfile::Missions() const {
    return CfgDataCollection::GetColSatoMissionCfgData();
}

bool GM_ColSatoProfile::IsUnlocked() const { return GameFuncMgr::IsUnlockColSato(); }
int GM_ColSatoProfile::GraceSeconds() const { return UtilArgs::Inst()->CloseDefer_ColSato; }

void GM_ColSatoProfile::Join() {
    Client::Request("JoinColSato");
    GA::GameAnalysis::GA_JoinColSato();
}

void GM_ColSatoProfile::RequestReset() { Client::Request("ResetColSato"); }
void GM_ColSatoProfile::RequestStageReward(int stage) {
    Client::Request("ReceiveColSatoStageReward", {stage});
}
