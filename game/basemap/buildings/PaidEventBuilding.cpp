/*
 * Chooses the one event that each of these buildings shows. Rewards that wait are looked for
 * first, and only then the events by the clock. The mode found is kept in a member, because
 * ParamForPage hands it to the page on a tap, so it has to match what is shown.
 */
#include "game/basemap/buildings/PaidEventBuilding.h"

#include "engine/reflect/TextConversion.h"
#include "game/activities/CommonPayActivityCfgData.h"
#include "game/activities/CommonPayActivityProfile.h"
#include "game/activities/LimitedTimeActivityProfile.h"
#include "game/common/LanguageManager.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/GameFuncMgr.h"
#include "game/display/UIDataUtils.h"
#include "game/player/ProfileMgr.h"
#include "game/player/TimeManager.h"

using namespace engine;

void PaidEventBuilding::ShowWaitingReward(const Text& event) {
    IsVisible = true;
    Icon = UIDataUtils::GetMapActTopIconByGameMode(event);
    LevelStatus = LanguageManager::GetValue("ReceiveRewardFirst");
    // Clears a countdown that ShowEvent may have left.
    TimeLeft = "";
}

void PaidEventBuilding::ShowEvent(const Text& event, const char* timeText, double timeTo) {
    IsVisible = true;
    Icon = UIDataUtils::GetMapActTopIconByGameMode(event);
    LevelStatus = LanguageManager::GetValue("BATitle_" + event);
    TimeLeft = TimeTo(timeText, timeTo);
}

// ---- the cups

void UGUIMapBuilding_CommonPayActivity::Start() { Name = LanguageManager::GetValue("CupArena"); }

void UGUIMapBuilding_CommonPayActivity::RefreshUI() {
    // This member is set twice: if no reward waits, the active cup replaces None. If that is None
    // too, the building is hidden.
    bindActMode = ProfileMgr::CommonPayActivityProfile().GetNeedReceiveActMode();
    if (bindActMode != ActMode::None) return ShowWaitingReward(ToText(bindActMode));
    int restTime = 0;
    bindActMode = CfgDataCollection::GetCommonPayActivityCfgData().GetActiveActMode(
        TimeManager::InstAC()->ClientTrustyNowTime(), restTime);
    if (bindActMode != ActMode::None) return ShowEvent(ToText(bindActMode), "EndsIn", restTime);
    IsVisible = false;
}

// ---- the challenges

void UGUIMapBuilding_LimitedTimeActivity::Start() { Name = LanguageManager::GetValue("ProvingGround"); }

void UGUIMapBuilding_LimitedTimeActivity::RefreshUI() {
    // Hidden until something is found, so leaving early or finding no event in the loop needs no
    // further step.
    IsVisible = false;
    if (!GameFuncMgr::IsUnlockLimitedTimeAct()) return;
    curGameMode = ProfileMgr::LimitedTimeActivityProfile().NeedRemindReceive();
    if (curGameMode != GameMode::Null) return ShowWaitingReward(ToText(curGameMode));
    const DateTime now = TimeManager::InstAC()->ClientTrustyNowTime();
    // The order of relativeModes decides: the first mode whose status is not Empty is shown, and
    // later ones are not asked.
    for (const GameMode mode : LimitedTimeActivityProfile::relativeModes) {
        int period = 0;
        double timeTo = 0;
        const PeriodStatus status =
            CfgDataCollection::GetLimitedTimeActivityCfgData().CalcPeriodStatus(now, mode, period, timeTo);
        if (status == PeriodStatus::Empty) continue;
        curGameMode = mode;
        // An Active period counts down to its end, and any other status that gets here counts down
        // to the beginning.
        return ShowEvent(ToText(mode), status == PeriodStatus::Active ? "EndsIn" : "Time2Begin", timeTo);
    }
}
