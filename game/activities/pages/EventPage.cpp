/*
 * Draws a battle event and leads the player to his next step. Refresh() first takes State from the
 * derived class, since the stages, the chest and the plane reminder depend on it; ShowStages()
 * then sets CurWin, which ShowChest() reads. CountDown() runs beside this and calls Refresh() when
 * the status of the period changes. Stage rewards go before battles: a waiting one opens by itself
 * when the page has come in, and IsReadyToFight() refuses until it is taken.
 */
#include "game/activities/pages/EventPage.h"

#include "game/activities/BattleActivityEtcRwdCfgData.h"
#include "game/activities/pages/BattleActStageRwdBubble.h"
#include "game/activities/pages/PopPage_BattleActInfo.h"
#include "game/basemap/view/UGUIMapController.h"
#include "game/chests/ChestWorkflows.h"
#include "game/chests/ModeChestRewardCfgData.h"
#include "game/common/LanguageManager.h"
#include "game/common/MessengerName.h"
#include "game/common/TimeFormatter.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/PlaneEtcInfoMgr.h"
#include "game/display/LocalizeUtils.h"
#include "game/display/UIDataUtils.h"
#include "game/hangar/PlaneRecordMgr.h"
#include "game/player/UserProfile.h"
#include "game/tutorial/TutorialMgr.h"
#include "game/ui/pages/PageMgr.h"
#include "game/ui/pages/TipsMar.h"

using namespace engine;

void EventPage::OnCreate() { StageRwdList.OnItemSelect.Add({this, &EventPage::OpenReward}); }

void EventPage::OnBringIn() {
    UGUIMapController::IgnoreFinger(this);
    Listen(MessengerName::MSG_UserProfileUpdate, &EventPage::Refresh);
    Listen(MessengerName::MSG_ConfirmChoosePlane, &EventPage::Refresh);
    StartRoutine(CountDown());
}

void EventPage::OnFinishBringIn() { ShowWaitingReward(); }

/// Refreshes the page every second, since the event may open or close while it is shown.
Routine EventPage::CountDown() {
    double timeTo = 0;
    // Taken before the loop, so that the first pass finds no change and does not refresh the page
    // needlessly.
    PeriodStatus shown = CalcPeriod(timeTo);
    while (true) {
        const PeriodStatus period = CalcPeriod(timeTo);
        // Only the remaining time is written each second; the rest is redrawn when the status
        // changes. exchange() stores the new status and returns the old one, so one change leads
        // to one Refresh().
        if (std::exchange(shown, period) != period) Refresh();
        LeftTime = period == PeriodStatus::Empty
                       ? LanguageManager::GetValue("ActivityOver")
                       : LanguageManager::GetValue(period == PeriodStatus::Active ? "EndsIn" : "Time2Begin",
                                                   TimeFormatter::FormatTime(timeTo));
        co_await RealSeconds(1);
        // Asked again each second, because the reminder may have to wait for the page to come in,
        // for rewards or for a chest that is being opened.
        RemindOfPlane();
    }
}

void EventPage::Refresh() {
    const Text event = Record().EventName();
    Title = LanguageManager::GetValue("BATitle_" + event);
    Des = LanguageManager::GetValue("BADes_" + event);
    TopIcon = UIDataUtils::GetMapActTopIconByGameMode(event);
    double timeTo = 0;
    State = CalcStatus(CalcPeriod(timeTo));
    ShowStages();
    ShowChest();
    ShowPlane();
}

void EventPage::ShowStages() {
    const BattleActivityEtcRwdCfgData& rewards = CfgDataCollection::GetBattleActivityEtcRwdCfgData();
    const EventStages& record = Record();
    const Text event = record.EventName();
    // At least 1, because it is the divisor below, and MaxStage() can be 0, as for a paid event
    // without a ticket.
    const int last = std::max(record.MaxStage(), 1);
    // Relies on the order of Status: CanFight, CanTake and Finished count as joined. Before that,
    // the victories of an old run are not shown.
    const bool hasJoined = State > CanJoin;
    CurWin = hasJoined ? std::min(record.Stage(), last) : 0;
    MaxWin = last;
    Progress = static_cast<float>(CurWin) / static_cast<float>(last);
    ProgressStr = LanguageManager::GetValue("StageCompleted", int{CurWin}, last);
    StageRwdList.Fill(rewards.GetRewardStageList(event), [&](StageRwdModel& marker, int stage) {
        const RewardContentItem& reward = *rewards.GetStageRewardDetail(event, stage);
        const auto look = UIDataUtils::GetBattleActivityStageRewardIcon(reward.k1, reward.k2);
        marker.stage = stage;
        // The place along the bar, from 0 to 1: stage 3 of 12 stands at 0.25.
        marker.PosRate = static_cast<float>(stage) / static_cast<float>(last);
        marker.Icon = look.icon;
        marker.IconScale = look.scale;
        marker.Amount = reward.amount;
        marker.State =
            static_cast<int>(hasJoined ? record.GetStageRewardStatus(stage) : StageRewardStatus::NotAchieve);
    });
}

void EventPage::ShowChest() {
    const ModeChestRewardCfgData& chests = CfgDataCollection::GetModeChestRewardCfgData();
    const int box = Record().GetBoxId();
    const int lowest = chests.GetMinChestLevel(box), highest = chests.GetMaxChestLevel(box);
    // Keeps the level within the table. With levels 1 to 10, no victory shows level 1 and 12
    // victories show level 10.
    const int level = std::max(std::min(int{CurWin}, highest), lowest);
    const ModeChestCfgContent now = chests.GetModeChestTotalReward(box, level);
    const ModeChestCfgContent next =
        State > CanJoin ? Record().GetBoxGain(CurWin) : chests.GetModeChestTotalReward(box, highest);
    ChestIcon = UIDataUtils::GetChestIcon(box);
    CurGold = now.goldNum;
    CurBp = now.blueprintNum;
    CurChip = now.chipNum;
    NextGold = next.goldNum;
    NextBp = next.blueprintNum;
    NextChip = next.chipNum;
    // While this is set, OnTapClose() does nothing. An event with a negative box has no chest to
    // hold the player back, so its page can be closed.
    HideCloseBtn = State == CanTake && box >= 0;
}

// ---- the plane

void EventPage::ShowPlane() {
    const PlaneCategory category = NeededPlanes();
    // When all planes may fly, IsReadyToFight() does not ask for a chosen one, so nothing is
    // looked up here.
    if (category == PlaneCategory::None) return;
    curChoosedPlane = UsablePlane();
    PlaneRequireTip = LanguageManager::GetValue("PlaneRequired", category);
    PlaneName = curChoosedPlane.IsEmpty() ? LanguageManager::GetValue("NoPlaneChosen")
                                          : LocalizeUtils::GetPlaneFullName(curChoosedPlane);
    PlaneIcon = curChoosedPlane.IsEmpty() ? Text("") : UIDataUtils::GetPlaneTexturePath(curChoosedPlane);
}

/// The plane that the player has chosen. He can borrow planes only when he has none of the category.
Text EventPage::UsablePlane() const {
    const PlaneCategory category = NeededPlanes();
    const Text stored = StoredPlane(category);
    // A stored plane that he does not own is a borrowed one. It stays chosen while he owns none of
    // the category; as soon as he owns one, the result is empty and he has to choose again.
    if (stored.IsEmpty() || PlaneRecordMgr::Inst()->IsPlaneOwned(stored)) return stored;
    const bool ownsOne =
        std::ranges::any_of(PlaneRecordMgr::Inst()->GetOwnedPlanes(), [category](const Text& plane) {
            return PlaneEtcInfoMgr::Inst()->GetPlaneCategory(plane) == category;
        });
    return ownsOne ? Text("") : stored;
}

/// Shows once where to choose a plane, when he has taken his rewards.
void EventPage::RemindOfPlane() {
    const bool isMissing = NeededPlanes() != PlaneCategory::None && curChoosedPlane.IsEmpty();
    const bool isReading =
        !IsFinishedBringIn() || FindWaitingReward() || ChestWorkflows::IsInOpenChestPageProcess();
    // exchange() stands last, so the flag is set only when the choice is really about to open. A
    // reward that is still waiting does not use up the reminder.
    if (State == CanFight && isMissing && !isReading && !std::exchange(remindChoosePlane, true))
        OnTapChoosePlane();
}

void EventPage::OnTapChoosePlane() {
    if (State != CanFight) return;
    PageMgr::ShowPopPage("PopPage_ChoosePlane", {{"mode", Record().EventName()},
                                                 {"cat", NeededPlanes()},
                                                 {"from", Text(PageName())},
                                                 {"plane", curChoosedPlane}});
}

// ---- rewards

StageRwdModel* EventPage::FindWaitingReward() const {
    for (int i = 0; i < StageRwdList.Count(); ++i)
        if (StageRwdList.GetItem(i)->State == static_cast<int>(StageRewardStatus::Achieved))
            return StageRwdList.GetItem(i);
    return nullptr;
}

bool EventPage::ShowWaitingReward() {
    StageRwdModel* reward = FindWaitingReward();
    if (reward) OpenReward(reward);
    return reward;
}

void EventPage::OpenReward(UIBinding::ItemContext* item) {
    const auto* marker = static_cast<StageRwdModel*>(item);
    if (!marker || !progressTran) return;
    const auto corners = progressTran->WorldCorners();
    // The first two corners belong to one end of the bar and the last two to the other, so these
    // are the middles of its ends. A PosRate of 0.25 then gives a point a quarter of the way
    // along.
    const Vector3 left = (corners[0] + corners[1]) / 2, right = (corners[2] + corners[3]) / 2;
    const Vector3 place = left + (right - left) * marker->PosRate;
    const Vector2 size(100, progressTran->Size().y + 60);
    // A reward that is not yet won can be looked at too. The last argument masks the rest of the
    // page if any reward is waiting, not just the one tapped.
    if (marker->State != static_cast<int>(StageRewardStatus::Received))
        PageMgr::ShowPopPage<BattleActStageRwdBubble>(place, size, Mode(), marker->stage,
                                                      FindWaitingReward() != nullptr);
    StageRwdList.SelectedItem = nullptr;  // so that the same reward can be tapped again
}

// ---- taps

void EventPage::OnTapInfo() { PageMgr::ShowPopPage<PopPage_BattleActInfo>(Record().EventName()); }

void EventPage::OnTapClose() {
    if (!HideCloseBtn) Hide();
}

bool EventPage::IsReadyToFight() {
    // ShowWaitingReward() also opens the bubble, so it is asked only when the status would allow a
    // battle. Rewards come before the missing plane, so the player is told one thing at a time.
    if (State != CanFight || ShowWaitingReward()) return false;
    if (NeededPlanes() == PlaneCategory::None || !curChoosedPlane.IsEmpty()) return true;
    TipsMar::Create("ChoosePlaneFirst");
    return false;
}

void EventPage::PrepareBattle() const {
    // Without a map there is nothing to focus, but the rest of the preparation still has to run.
    if (UGUIMapController::Exist()) UGUIMapController::Inst()->FocusMissionBuilding(Building());
    UserProfile::TakeSnapshot();
    TutorialMgr::Inst()->StopWork();
}
