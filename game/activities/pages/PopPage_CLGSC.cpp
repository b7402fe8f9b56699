/*
 * Answers the hooks of PaidEventPage for one game mode. OnRefresh takes that mode from the page's
 * parameter, and the record, the period, the join report and the chest are then all found through
 * it, so the mode has to be stored before Refresh runs.
 */
#include "game/activities/pages/PopPage_CLGSC.h"

#include "game/activities/LimitedTimeActivityProfile.h"
#include "game/analytics/GameAnalysis.h"
#include "game/basemap/buildings/UGUIMapBuildingMgr.h"
#include "game/chests/ChestWorkflows.h"
#include "game/config/CfgDataCollection.h"
#include "game/player/ProfileMgr.h"
#include "game/player/TimeManager.h"

void PopPage_CLGSC::OnRefresh() {
    gameMode = Param.As<Params>().gameMode;
    // Null stands for no event, so there is no record to show and Refresh is not reached.
    if (gameMode == GameMode::Null) return HideOnceShown();
    Refresh();
}

LimitedTimeActivityRecordItem& PopPage_CLGSC::Record() const {
    return ProfileMgr::LimitedTimeActivityProfile().GetRecord(gameMode);
}

const char* PopPage_CLGSC::Building() const { return UGUIMapBuildingMgr::BUILDING_POS_LimitedTimeActivity; }

PeriodStatus PopPage_CLGSC::CalcPeriod(double& timeTo) const {
    int period = 0;
    return CfgDataCollection::GetLimitedTimeActivityCfgData().CalcPeriodStatus(
        TimeManager::InstAC()->ClientTrustyNowTime(), gameMode, period, timeTo);
}

void PopPage_CLGSC::Join(const Cost& price) {
    Record().JoinActivity();
    GA::GameAnalysis::GA_JoinLimitedTimeActivity(price, gameMode);
}

void PopPage_CLGSC::ReceiveBox() {
    // Only a chest taken with all wins is reported as complete: at 3 of 5 it opens without this
    // report.
    if (CurWin >= MaxWin) GA::GameAnalysis::GA_ReceiveLimitedTimeActivityCompleteBox(gameMode);
    // The box id is read here, at once, while the reward is booked later through a copy of the
    // mode, so neither callback uses the page itself.
    ChestWorkflows::Workflow_OpenChestReward(
        [box = Record().GetBoxId()] { return box; },
        [mode = gameMode] { ProfileMgr::LimitedTimeActivityProfile().GetRecord(mode).ReceiveBoxReward(); });
}
