/*
 * Adds a chest to the stage record of OfficerProfile and saves and clears its flag along with the
 * base fields. While the period is open, the chest counts as a reward only once all stages are
 * won; in the grace time HasLateReward asks only whether it was taken.
 */
#include "game/activities/GM_LtGenVictorProfile.h"

#include "game/analytics/GameAnalysis.h"
#include "game/chests/ChestWorkflows.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/GameFuncMgr.h"
#include "game/config/UtilArgs.h"
#include "game/player/net/Client.h"

using namespace engine;

const WeeklyEventCfgData& GM_LtGenVictorProfile::Rules() const {
    return CfgDataCollection::GetLtGenVictorCfgData();
}

const OfficerMissionCfgData& GM_LtGenVictorProfile::Missions() const {
    return CfgDataCollection::GetLtGenVictorMissionCfgData();
}

bool GM_LtGenVictorProfile::IsUnlocked() const { return GameFuncMgr::IsUnlockLtGenVictor(); }
int GM_LtGenVictorProfile::GraceSeconds() const { return UtilArgs::Inst()->CloseDefer_LeGenVictor; }

void GM_LtGenVictorProfile::Fields(RecordFields& record) {
    OfficerProfile::Fields(record);
    record("rbx", receivedBox);
}

void GM_LtGenVictorProfile::Begin(int period, const Text& monday) {
    OfficerProfile::Begin(period, monday);
    // Forget calls this override as well, so the flag is also cleared when a record is dropped.
    receivedBox = 0;
}

bool GM_LtGenVictorProfile::IsGotRewardBox() const {
    // A period that the table lacks gives no chest, whatever the stage.
    return Rules().GetPeriod(periodId) && Stage() >= MaxStage();
}

bool GM_LtGenVictorProfile::HasRewardNow() const {
    return HasAnyStageReward() || (IsGotRewardBox() && !IsReceivedBox());
}

void GM_LtGenVictorProfile::ReceiveLtGenVictorBox() {
    // Passes one function that names the chest and one that sends the request. The flag stays
    // unchanged until CountBox is called.
    ChestWorkflows::Workflow_OpenChestReward([this] { return GetBoxId(); },
                                             [] { Client::Request("ReceiveLtGenVictorBox"); });
}

void GM_LtGenVictorProfile::Join() {
    Client::Request("JoinLtGenVictor");
    GA::GameAnalysis::GA_JoinLtGenVictor();
}

void GM_LtGenVictorProfile::RequestReset() { Client::Request("ResetLtGenVictor"); }

void GM_LtGenVictorProfile::RequestStageReward(int stage) {
    Client::Request("ReceiveLtGenVictorStageReward", {stage});
}
