/*
 * Answers the hooks of PaidEventPage for one ActMode, which OnRefresh stores before it calls
 * Refresh. The record, the join and the chest are all looked up by that mode, and the period is
 * Active only while the same mode is the open one.
 */
#include "game/activities/pages/PopPage_CPA.h"

#include "game/activities/CfgDataHelper.h"
#include "game/activities/CommonPayActivityCfgData.h"
#include "game/activities/CommonPayActivityProfile.h"
#include "game/analytics/GameAnalysis.h"
#include "game/basemap/buildings/UGUIMapBuildingMgr.h"
#include "game/chests/ChestWorkflows.h"
#include "game/config/CfgDataCollection.h"
#include "game/player/LocalUserProfile.h"
#include "game/player/ProfileMgr.h"
#include "game/player/TimeManager.h"

void PopPage_CPA::OnRefresh() {
    displayActMode = Param.As<Params>().actMode;
    if (displayActMode == ActMode::None) return HideOnceShown();
    Refresh();
}

CommonPayActivityRecordItem& PopPage_CPA::Record() const {
    return ProfileMgr::CommonPayActivityProfile().GetActModeRecord(displayActMode);
}

const char* PopPage_CPA::Building() const { return UGUIMapBuildingMgr::BUILDING_POS_CommonPayActivity; }

PeriodStatus PopPage_CPA::CalcPeriod(double& timeTo) const {
    const CommonPayActivityCfgData& periods = CfgDataCollection::GetCommonPayActivityCfgData();
    // The rest time comes as an int, so it goes through this variable before it is handed on as a
    // double.
    int restTime = 0;
    const ActMode open = periods.GetActiveActMode(TimeManager::InstAC()->ClientTrustyNowTime(), restTime);
    timeTo = restTime;
    // A mode other than the open one gives Empty, yet timeTo has been set in that case too.
    return open == displayActMode ? PeriodStatus::Active : PeriodStatus::Empty;
}

engine::Text PopPage_CPA::StoredPlane(PlaneCategory category) const {
    return LocalUserProfile::Inst()->GetChoosePlane_CommonPayActivity(category);
}

void PopPage_CPA::Join(const Cost& price) {
    ProfileMgr::CommonPayActivityProfile().JoinCommonPayActivity(displayActMode);
    GA::GameAnalysis::GA_JoinCommonPayActivity(price, displayActMode);
}

void PopPage_CPA::ReceiveBox() {
    // The box id is fixed when the workflow starts. The second callback holds a copy of the mode,
    // so it still books the right cup if the page shows another one by then.
    ChestWorkflows::Workflow_OpenChestReward(
        [box = Record().GetBoxId()] { return box; },
        [mode = displayActMode] { ProfileMgr::CommonPayActivityProfile().ReceiveCommonPayActivity(mode); });
}
