/*
 * Shows a row for each daily period, with its hours and the state of its reward. Refresh builds
 * the rows in the order of Periods(), and both RefreshState and OnTapTarget count on that order to
 * match a row with its period.
 */
#include "game/operations/pages/Activity_DailyPeriod.h"

#include "engine/data/Format.h"
#include "game/common/MessengerName.h"
#include "game/config/CfgDataCollection.h"
#include "game/display/LocalizeUtils.h"
#include "game/operations/DailyPeriodRwdCfgData.h"
#include "game/operations/DailyPeriodRwdProfile.h"
#include "game/player/ProfileMgr.h"

using namespace engine;

namespace {

const std::vector<DailyPeriodRwdCfgItem>& Periods() {
    return CfgDataCollection::GetDailyPeriodRwdCfgData().GetAllPeriod();
}

/// 45000 seconds after midnight are "12:30".
Text ConvertSecOffsetToHM(float offset) {
    // 45000 / 60 is 750 minutes, so 12 hours and 30 minutes. Seconds are dropped, and an offset of
    // 86400 shows as "24:00".
    const int minutes = static_cast<int>(offset) / 60;
    return Format("{0:D2}:{1:D2}", minutes / 60, minutes % 60);
}

}  // namespace

void Activity_DailyPeriod::OnBringIn() {
    ActivityTargetsPage::OnBringIn();
    Listen(MessengerName::MSG_dailyPeriodMarkUpdate, &Activity_DailyPeriod::RefreshState);
}

void Activity_DailyPeriod::Refresh() {
    std::vector<Text> rewards;
    for (const DailyPeriodRwdCfgItem& period : Periods()) rewards.push_back(period.reward);
    ShowRewards(rewards);
    // The rows are filled with rewards only; their hours and states come from here.
    RefreshState();
}

void Activity_DailyPeriod::RefreshState() {
    int index = 0;
    for (const DailyPeriodRwdCfgItem& period : Periods()) {
        // Needs a row for each period, so ShowRewards has to have run before.
        ActivityTargetModel& row = *TargetList.GetItem(index++);
        row.Tip = LocalizeUtils::GetRange(ConvertSecOffsetToHM(period.startOffset),
                                          ConvertSecOffsetToHM(period.EndOffset()));
        row.State = static_cast<int>(ProfileMgr::DailyPeriodRwdProfile().GetPeriodState(period.id));
    }
}

void Activity_DailyPeriod::OnTapTarget(int index) {
    // The profile knows a period by its id, not by its place in the list.
    ProfileMgr::DailyPeriodRwdProfile().ReceiveDailyPeriodRwd(Periods().at(static_cast<size_t>(index)).id);
}
