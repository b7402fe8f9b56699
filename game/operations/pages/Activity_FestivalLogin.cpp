/*
 * Shows a row for each login day of the open festival and lets the player take the next reward.
 * Refresh builds the rows, and RefreshState derives all their states from two values: the number
 * of the next day, and the seconds to wait for it.
 */
#include "game/operations/pages/Activity_FestivalLogin.h"

#include "game/common/LanguageManager.h"
#include "game/config/CfgDataCollection.h"
#include "game/operations/ActivityManager.h"
#include "game/operations/FestivalLoginRwdCfgData.h"
#include "game/operations/FestivalLoginRwdProfile.h"
#include "game/operations/RewardTaskPeriod.h"
#include "game/player/ProfileMgr.h"

void Activity_FestivalLogin::Refresh() {
    const auto* festival =
        CfgDataCollection::GetFestivalLoginRwdCfgData().GetActivePeriod(ActivityManager::Inst()->Now());
    if (!festival) return;
    ShowRewards(festival->rewardList);
    RefreshState();
}

void Activity_FestivalLogin::RefreshState() {
    using enum RewardTaskState;
    double timeToWait = 0;
    const int next = ProfileMgr::FestivalLoginRwdProfile().GetActiveRewardDayIdx(timeToWait);
    for (int i = 0; i < TargetList.Count(); ++i) {
        const int day = i + 1;
        // -2 marks every day as taken. With another negative number no day is taken and none is
        // next, so all are Unfinish.
        const bool isTaken = next == -2 || day < next;
        ActivityTargetModel& row = *TargetList.GetItem(i);
        row.Tip = LanguageManager::GetValue("Day_" + std::to_string(day));
        // When next is 3 and there is no wait, days 1 and 2 are Received, 3 is CanReceive and the
        // rest Unfinish. With an hour to wait, 3 is Unfinish too.
        row.State = static_cast<int>(isTaken                          ? Received
                                     : day == next && timeToWait <= 0 ? CanReceive
                                                                      : Unfinish);
    }
}

void Activity_FestivalLogin::OnTapTarget(int index) {
    // Rows count from 0, days from 1.
    ProfileMgr::FestivalLoginRwdProfile().ReceiveFestivalLoginRwd(index + 1);
}
