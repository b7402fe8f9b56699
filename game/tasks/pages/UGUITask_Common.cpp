/*
 * Shows the task record of one slot as a card and passes the player's taps on to the task profile.
 * Refresh stores the slot key, and the timer and the tap handlers look the record up again by it,
 * so no record is kept between calls. A record in the Timing state gives a low card with a
 * countdown, other states show the task itself. Rewards and replacements are requested from
 * callbacks, after an animation or a confirmation.
 */
#include "game/tasks/pages/UGUITask_Common.h"

#include "engine/data/Format.h"
#include "engine/tween/Animate.h"
#include "game/analytics/GameAnalysis.h"
#include "game/common/DataUtil.h"
#include "game/common/LanguageManager.h"
#include "game/common/TimeFormatter.h"
#include "game/config/CfgDataCollection.h"
#include "game/display/LocalizeUtils.h"
#include "game/display/UIDataUtils.h"
#include "game/player/ProfileMgr.h"
#include "game/tasks/CommonTaskCfgData.h"
#include "game/tasks/pages/UGUITask_ScoreChest.h"
#include "game/ui/pages/TipsMar.h"
#include "game/ui/pages/UGUIDialogPage.h"

using namespace engine;

namespace {

constexpr float TaskHeight = 300;
constexpr float CountDownHeight = 150;
constexpr float ResizeTime = 1;

const CommonTaskCfgDetail* TaskOf(const CommonTaskRecordDetail& record) {
    return CfgDataCollection::GetCommonTaskCfgData().GetCommonTaskCfgDetail(record.taskId);
}

Text NameOf(const CommonTaskCfgDetail& task) { return LanguageManager::GetValue("DTN_" + task.name); }

}  // namespace

// Callers check the result for null before they use it.
const CommonTaskRecordDetail* UGUITask_Common::Record() const {
    return ProfileMgr::CommonTaskProfile().GetCommonTaskRecordDetail(slotKey);
}

/// Hides the card when the slot has no task that the game knows.
void UGUITask_Common::Refresh(const Text& slotKey) {
    this->slotKey = slotKey;
    const CommonTaskRecordDetail* record = Record();
    const bool isKnown = record && TaskOf(*record);
    Object()->SetActive(isKnown);
    if (!isKnown) return;
    const bool isCounting = record->GetCommonTaskState() == CommonTaskState::Timing;
    // Must come before IsCountDown is assigned, because SetHeight compares the new state with the
    // old value there.
    SetHeight(isCounting);
    IsCountDown = isCounting;
    if (isCounting)
        TimingStr = TimeFormatter::FormatTime(record->GetTimeToNext());
    else
        ShowTask(*record);
    TaskName = NameOf(*TaskOf(*record));
    TaskIcon = GetTaskIcon();
    ReplaceBtnSprite =
        ProfileMgr::CommonTaskProfile().CanReplaceToday() ? "Button_Change_Blue" : "Button_Change_Gray";
}

// The first call fetches the rectangle and sets the height at once. Later calls animate it, and
// only when the card switches between task and countdown, for example from 300 down to 150. The
// width stays as it is.
void UGUITask_Common::SetHeight(bool isCounting) {
    const float height = isCounting ? CountDownHeight : TaskHeight;
    const bool isFirst = !_rect;
    if (isFirst) _rect = Object()->Need<Rectangle>();
    const Vector2 size{_rect->SizeDelta().x, height};
    if (isFirst)
        _rect->SetSizeDelta(size);
    else if (isCounting != IsCountDown)
        Animate::Resize(_rect, size, ResizeTime);
}

// Needs a record whose task is in the configuration; Refresh has made sure of that before the
// call.
void UGUITask_Common::ShowTask(const CommonTaskRecordDetail& record) {
    const CommonTaskCfgDetail& task = *TaskOf(record);
    // The button stays off while a request for this record is under way, so that the reward isn't
    // asked for twice.
    CanReceive = record.GetCommonTaskState() == CommonTaskState::WaitReceive && !record.requesting;
    Desc =
        CanReceive ? LanguageManager::GetValue("Receive") : LanguageManager::GetValue(task.desc, task.tgtNum);
    Progress = record.Progress();
    // Progress beyond the goal is shown as the goal: 7 with a target of 5 reads "5/5".
    Status = Format("{0}/{1}", std::clamp(record.current, 0, record.target), record.target);
    Score = task.score;
    RewardAmount = record.GetFirstRewardAmount();
    RewardIcon = UIDataUtils::GetCostSprite(record.GetFirstRewardType());
}

// The icon depends on the slot and not on the task: the second and third slots have their own, the
// others share one.
const char* UGUITask_Common::GetTaskIcon() const {
    if (slotKey == "s2") return "Icon_PSI";
    return slotKey == "s3" ? "Icon_Collect" : "Icon_GeneralFight";
}

void UGUITask_Common::DoTiming() {
    const CommonTaskRecordDetail* record = Record();
    if (!record || record->GetCommonTaskState() != CommonTaskState::Timing) return;
    TimingStr = TimeFormatter::FormatTime(record->GetTimeToNext());
    // Called on each tick while the slot counts down, not just at the end, so the decision whether
    // a refresh is due isn't made here.
    ProfileMgr::CommonTaskProfile().RequestRefreshCommonTask(slotKey);
}

/// Asks for the reward after the animation of the points.
void UGUITask_Common::OnTapReceive() {
    const CommonTaskRecordDetail* record = Record();
    // MustBeReceivedFirst comes last because it shows a tip when the chest is full. The player
    // should see that only for a task that could otherwise be received.
    if (!CanReceive || !record || record->GetCommonTaskState() != CommonTaskState::WaitReceive ||
        UGUITask_ScoreChest::MustBeReceivedFirst())
        return;
    // Turns the button off at once, since the request goes out only from the callback below and
    // the record alone wouldn't stop a second tap.
    CanReceive = false;
    const Text reward = record->GetFirstRewardType();
    const int amount = record->GetFirstRewardAmount();
    TipsMar::CreateRewardTip(UIDataUtils::GetCostSmallSprite(reward), Format("{0:N0}", amount), Pos_L);
    // The callback copies the slot key, so it needs neither this card nor the record when it runs.
    TipsMar::CreateRewardTip(UIDataUtils::GetCostSmallSprite("TaskScore"), std::to_string(Score), Pos_R, 0,
                             DataUtil::WrapLambdaAction([slot = slotKey] {
                                 ProfileMgr::CommonTaskProfile().ReceiveCommonTaskReward(slot);
                             }));
    GA::GameAnalysis::GA_RecieveDailyCommonTask(reward, amount, record->taskId);
}

void UGUITask_Common::OnTapReplace() {
    const CommonTaskRecordDetail* record = Record();
    if (!record || record->GetCommonTaskState() != CommonTaskState::ToBeDone) return;
    // Comes before the dialog, so that the player isn't asked to confirm a replacement that
    // today's limit rules out.
    if (!ProfileMgr::CommonTaskProfile().CanReplaceToday())
        return TipsMar::Create("ChangeTaskLimit", UIDataUtils::GREEN_TXT_COLOR);
    UGUIDialogPage::Show("ChangeTaskTitle", LanguageManager::GetValue("ChangeTaskDesc", TaskName.Value),
                         "ChangeTaskTip", {"Cancel"},
                         {"Ok", DataUtil::WrapLambdaAction([slot = slotKey] {
                              ProfileMgr::CommonTaskProfile().ManualReplaceCommonTask(slot);
                          })});
}
