/*
 * Fills the achievements page with one row for each kind and scrolls to the first row whose reward
 * can be taken. RefreshPage first brings the profile up to date, then has the model rebuild its
 * rows from it, and runs again on each profile update message. A click on a row shows the reward
 * tip, whose callback passes the achievement's id on to the profile.
 */
#include "game/tasks/pages/DailyTask_Achievement.h"

#include "engine/data/Format.h"
#include "game/analytics/GameAnalysis.h"
#include "game/common/DataUtil.h"
#include "game/common/LanguageManager.h"
#include "game/common/MessengerName.h"
#include "game/config/CfgDataCollection.h"
#include "game/display/LocalizeUtils.h"
#include "game/display/UIDataUtils.h"
#include "game/player/ProfileMgr.h"
#include "game/tasks/AchievementCfgData.h"
#include "game/tasks/AchievementProfile.h"
#include "game/ui/pages/TipsMar.h"
#include "game/ui/widgets/ScrollRectExtend.h"

using namespace engine;

namespace {

// How a row looks.
constexpr const char* AchievementForeground_Completed = "Achievement_Foreground";
constexpr const char* AchievementForeground_Underway = "Achievement_Foreground_Receive";
constexpr const char* AchievementForeground_WaitReceive = "Achievement_Foreground_Achieved";

constexpr int MaxStars = 3;
constexpr int Hour = 3600;

const AchievementCfgData& Table() { return CfgDataCollection::GetAchievementCfgData(); }

}  // namespace

// The kind must have a step in the table, since the step that is looked up is used without a
// check.
void AchievenmentContext::Show(const Text& tag) {
    const AchievementProfile& achievements = ProfileMgr::AchievementProfile();
    const Achievement& step = *Table().GetAchievement(achievements.GetActiveAchievementId(tag));
    const AchievementDetail detail = achievements.CalcAchievementDetail(step.id);
    const bool isLast = Table().IsLastAchievementWithSameTag(step.id);
    AchievementId = step.id;
    // Has to be set before ShowTarget, which reads it to choose the unit and the description.
    AchievementTag = tag;
    ItemName = LocalizeUtils::GetAchievementName(tag);
    Reward = step.reward;
    Progress = detail.progress;
    ShowTarget(detail.currentValue, detail.targetValue);
    CanReceiveReward = detail.state == AchievementState::WaitReceive;
    // The active step is a received one only when the whole kind is done, so this marks the end of
    // the kind.
    AchievementCompleted = detail.state == AchievementState::Received && isLast;
    ProgressVisible = !CanReceiveReward && !AchievementCompleted;
    // A kind with a single step has all stars at once.
    StarNum = static_cast<float>(isLast && !ProgressVisible ? MaxStars : achievements.GetStarNum(tag));
    FillIcon = AchievementCompleted ? AchievementForeground_Completed
               : CanReceiveReward   ? AchievementForeground_WaitReceive
                                    : AchievementForeground_Underway;
    // Replaces the numbers that ShowTarget wrote, so it must come after that call.
    if (AchievementCompleted) ProgressText = LanguageManager::GetValue("AchievementCompleted");
}

/// The time in battle is shown in hours.
void AchievenmentContext::ShowTarget(int current, int target) {
    if (AchievementTag == "TotalTime") {
        // Works on whole hours: the time played is rounded down and the target up, so 7000 of 9000
        // seconds appear as 1/3. The description gets the same converted target.
        current /= Hour;
        target = (target + Hour - 1) / Hour;
    }
    ProgressText = Format("{0:N0}/{1:N0}", current, target);
    Desc = LocalizeUtils::GetAchievementDesc(AchievementTag, {target});
}

void AchievenmentContext::Click() {
    // The flag is set by the first click that gets this far and cleared in the callback, so quick
    // repeated clicks open one tip.
    if (!CanReceiveReward || std::exchange(isReceiving, true)) return;
    // The id is copied because a refresh may show another step in this row before the callback
    // runs.
    const auto receive = [row = Ref(this), id = AchievementId] {
        row->isReceiving = false;
        ProfileMgr::AchievementProfile().ReceiveAchievement(id);
    };
    TipsMar::CreateRewardTip(UIDataUtils::GetCostSprite(CostType::diamond), std::to_string(Reward), RewardPos,
                             0, DataUtil::WrapLambdaAction(receive));
    GA::GameAnalysis::GA_RecieveAchievement({CostType::diamond, Reward}, AchievementId);
}

void DailyTask_AchievementModel::Refresh() {
    AchievenmentItemList.Fill(Table().GetAllAchievementTag(), &AchievenmentContext::Show);
}

// Gives a position in the list, which FocusTween uses as the index of the child to scroll to.
int DailyTask_AchievementModel::FirstWaiting() const {
    for (int i = 0; i < AchievenmentItemList.Count(); ++i)
        if (AchievenmentItemList.GetItem(i)->CanReceiveReward) return i;
    return -1;
}

void DailyTask_Achievement::OnBringIn() {
    RefreshPage();
    Listen(MessengerName::MSG_UserProfileUpdate, &DailyTask_Achievement::RefreshPage);
}

void DailyTask_Achievement::RefreshPage() {
    // Must run before the model's refresh, or the rows would miss steps reached just now.
    ProfileMgr::AchievementProfile().RefreshAchievement();
    StandardModel()->Refresh();
    const int waiting = StandardModel()->FirstWaiting();
    if (waiting < 0) return;
    // Updates can follow each other quickly. Stopping the earlier scroll keeps two of them from
    // pulling at the list at once.
    StopRoutines("Focus");
    StartRoutine(FocusTween(waiting), "Focus");
}

/// Scrolls to a row, once the list has its place.
Routine DailyTask_Achievement::FocusTween(int index) {
    co_await Seconds(0.2f);
    const SceneObject* content = scrollRect->content->Object();
    // The number of rows is checked after the wait, as the list may have fewer children than the
    // model has items.
    if (index >= content->ChildCount()) co_return;
    ScrollRectExtend::Move2TargetPosition(scrollRect, content->Child(index)->Need<Rectangle>(), 1, {},
                                          Ease::Linear);
}
