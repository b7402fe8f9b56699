/*
 * Shows an activity's tasks with their progress, gives finished rewards and leads to where open
 * tasks can be done. Refresh finds the current period and builds the rows, and RefreshState then
 * updates them from the record. The derived pages differ in where GoTo leads and in what Spent
 * names.
 */
#include "game/operations/pages/RewardTaskPage.h"

#include <algorithm>

#include "engine/data/Format.h"
#include "engine/reflect/TextConversion.h"
#include "game/config/PlaneEtcInfoMgr.h"
#include "game/display/LocalizeUtils.h"
#include "game/hangar/PlaneRecordMgr.h"
#include "game/hangar/pages/PageHepler.h"
#include "game/operations/ActivityManager.h"
#include "game/operations/ActivitySource.h"
#include "game/operations/CommonRewardTaskProfile.h"

using namespace engine;

namespace {

CommonRewardTaskProfile& RecordOf(const ActivityPage& page) {
    return ActivitySource::Of(page.Type()).tasks();
}

}  // namespace

void RewardTaskPage::Refresh() {
    const auto* period = RecordOf(*this).Table().GetActivePeriod(ActivityManager::Inst()->Now());
    if (!period) return;
    // Later updates and taps look up this period by id, so the rows keep matching its task list
    // even when the active period changes.
    _lastId = period->id;
    std::vector<Text> rewards;
    for (const RewardTaskCfgItem& task : period->taskList) rewards.push_back(task.reward);
    // Comes before RefreshState, which expects a row at the index of each task.
    ShowRewards(rewards);
    RefreshState();
}

void RewardTaskPage::RefreshState() {
    const auto* period = RecordOf(*this).Table().GetPeriod(_lastId);
    if (!period) return;
    CommonRewardTaskProfile& record = RecordOf(*this);
    int index = 0;
    for (const RewardTaskCfgItem& task : period->taskList) {
        ActivityTargetModel& row = *TargetList.GetItem(index);
        // The index is raised here, after the row was fetched with it, so row and state belong to
        // the same task.
        row.State = static_cast<int>(record.GetActivePeriodTaskState(index++));
        const int amount = record.GetActivePeriodTaskCompletedAmount(task.targetType);
        // Capped at the target: 7 done out of 5 shows as 5/5 with a progress of 1, not 1.4.
        const int shown = std::min(amount, task.targetAmount);
        row.Tip = ActivityManager::GetActivityTaskTitle(Type(), task.targetType,
                                                        {shown, task.targetAmount, Spent(task)});
        // Without the casts, whole-number division would give 0 until the task is done.
        row.Progress = static_cast<float>(shown) / static_cast<float>(task.targetAmount);
        row.ProgressStr = Format("{0:N0}/{1:N0}", shown, task.targetAmount);
    }
}

void RewardTaskPage::OnTapTarget(int index) {
    // The state is taken once, before a reward is received, so one tap cannot both take a reward
    // and lead away. In other states a tap does nothing.
    const auto state = static_cast<RewardTaskState>(TargetList.GetItem(index)->State.Value);
    if (state == RewardTaskState::CanReceive) RecordOf(*this).ReceiveActivePeriodReward(index);
    if (state != RewardTaskState::Unfinish) return;
    GoTo(RecordOf(*this).Table().GetPeriod(_lastId)->taskList.at(static_cast<size_t>(index)));
    ActivityManager::CloseOAPage();
}

void FightTaskPage::GoTo(const RewardTaskCfgItem& task) const {
    const PlaneRecordMgr& planes = *PlaneRecordMgr::Inst();
    // The player's current plane is the answer when the task sets no limit, or names a category
    // that cannot be read.
    Text plane = planes.CurrentPlane();
    PlaneCategory category{};
    if (task.limitType == "FJ-CA" && FromText(TypeOf<PlaneCategory>(), &category, task.limitValue)) {
        plane = planes.GetCurrentCategoryPlane(category);
        // A player without a current plane in that category is shown its basic one.
        if (plane.IsEmpty()) plane = PlaneEtcInfoMgr::Inst()->GetBasicPlaneByPlaneCategory(category);
    } else if (task.limitType == "FJ-ID") {
        plane = task.limitValue;
        // A plane he does not own cannot be shown as his choice, so the store opens in place of
        // the hangar.
        if (!planes.IsPlaneOwned(plane))
            return PageHepler::ToStore(PageHepler::StoreType::PushPlane, "MainPage");
    }
    PageHepler::ToMainPage(plane);
}

void ChargeTaskPage::GoTo(const RewardTaskCfgItem&) const {
    PageHepler::ToStore(PageHepler::StoreType::Diamond, "MainPage");
}

void ConsumeTaskPage::GoTo(const RewardTaskCfgItem&) const { PageHepler::ToLabPage(); }

// Fills the third value of the task's title, which stays empty on the other task pages.
Text ConsumeTaskPage::Spent(const RewardTaskCfgItem& task) const {
    return LocalizeUtils::GetActivityConsumeCostName(task.targetType);
}
