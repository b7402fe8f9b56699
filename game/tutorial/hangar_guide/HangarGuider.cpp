/*
 * Runs the hangar guide as a chain of steps. TutorialMgr's start message enters the first step;
 * EnterState shows what a step needs, and CompleteState looks up its successor in Steps. The
 * talking steps end when their page closes, the later ones when the player opens the map, opens
 * the mission dialog or taps attack. In those later steps, page messages also move the finger to
 * the next control. Stopping the work cancels waiting routines and returns the state to None.
 */
#include "game/tutorial/hangar_guide/HangarGuider.h"

#include <algorithm>

#include "engine/scene/Instantiate.h"
#include "game/analytics/GameAnalysis.h"
#include "game/basemap/MapBuildingRecordMgr.h"
#include "game/basemap/buildings/UGUIMapBuildingMgr.h"
#include "game/basemap/view/UGUIMapController.h"
#include "game/common/LanguageManager.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/common/assets/Loader.h"
#include "game/display/LocalizeUtils.h"
#include "game/hangar/PlaneRecordMgr.h"
#include "game/hangar/pages/PageHepler.h"
#include "game/player/UserProfile.h"
#include "game/tutorial/DialogText.h"
#include "game/tutorial/PageAdapter.h"
#include "game/ui/pages/PageMgr.h"

using namespace engine;
using enum HangarGuideState;

namespace {

constexpr const char* Map = "MapUIPage";
constexpr const char* MissionDialog = "MapDialog_Common";
// Separate names let Follow replace a pending pointing without cancelling the reminder that
// OnPageDismiss has started.
constexpr const char *Pointing = "Pointing", *Reminding = "Reminding";  // routines

/// What follows a step, after so many seconds, and how the statistics call the step.
struct Step {
    HangarGuideState state;
    HangarGuideState next;
    float pause;
    const char* name;
};
// CompleteState finds the row by its state, so the order of rows doesn't matter, but each step
// needs one. For example, closing the welcome dialog completes ZN4_Han_Welcome, and
// ZN4_Han_SetName begins 1 second later; a pause of 0 enters the next step within the same call.
constexpr Step Steps[] = {{ZN4_Han_Init, ZN4_Han_Welcome, 0.5f, "杰西卡欢迎界面"},
                          {ZN4_Han_Welcome, ZN4_Han_SetName, 1, "欢迎界面与取名提示点继续"},
                          {ZN4_Han_SetName, ZN4_Han_GiveSomeGift, 1, "输入名字点确定"},
                          {ZN4_Han_GiveSomeGift, ZN4_A01_WaitEnterMap, 1, "飞机和奖励提示点确定"},
                          {ZN4_A01_WaitEnterMap, ZN4_A02_WaitTapBuilding, 0, "点击地图按钮"},
                          {ZN4_A02_WaitTapBuilding, ZN4_A03_WaitTapAttack, 0, "点击防卫关卡"},
                          {ZN4_A03_WaitTapAttack, None, 0, "点击攻击按钮"}};

/// What the player has got for his beginning.
Text Gifts() {
    // Shows the player's balances at the moment the step begins, not a separately stored gift.
    const UserProfile& player = *UserProfile::Inst();
    const Text plane = LocalizeUtils::GetPlaneFullName(PlaneRecordMgr::Inst()->CurrentPlane());
    return LanguageManager::GetValue("tHint_InitInHangar", plane, player.Gold(), player.Diamond());
}

}  // namespace

void HangarGuider::Construct() {
    Listen(MessengerName::MSG_TutorialMgrStartWork, &HangarGuider::OnStartWork);
    Listen(MessengerName::MSG_TutorialMgrStopWork, &HangarGuider::OnStopWork);
    Listen(MessengerName::MSG_DefinedResponseError, &HangarGuider::OnError);
    Listen(MessengerName::MSG_PageBringInEvt, &HangarGuider::OnPageBringIn);
    Listen(MessengerName::MSG_PageDismissEvt, &HangarGuider::OnPageDismiss);
    Listen(MessengerName::MSG_TapAttackMapCommon, &HangarGuider::OnTapAttack);
}

// ---- the steps

void HangarGuider::OnStartWork(TutorialStage stage) {
    // LearnFight matches neither line, so the guide stays idle during the first flight.
    if (stage == TutorialStage::ChangeName) EnterState(ZN4_Han_Init);
    if (stage == TutorialStage::EnterBattlefield) EnterState(ZN4_A01_WaitEnterMap);
}

void HangarGuider::EnterState(HangarGuideState state) {
    // Set before the broadcast and the switch, because Continue and Follow read it as the present
    // step.
    curHGState = state;
    Messenger::Broadcast(MessengerName::MSG_HGEnterState, state);
    switch (state) {
        case ZN4_Han_Init:
            // Nothing to wait for here: the step completes at once, and its pause of 0.5 seconds
            // delays the welcome.
            return CompleteState(state);
        case ZN4_Han_Welcome:
            return Tell({LanguageManager::GetValue("tHint_WelcomeToHangar"),
                         LanguageManager::GetValue("tHint_Han_SetName")});
        case ZN4_Han_SetName:
            return AskName();
        case ZN4_Han_GiveSomeGift:
            return Tell({Gifts()});
        case None:
            return;
        default:
            // Reached by the three steps that wait for the player to open or tap something.
            return Follow();
    }
}

void HangarGuider::CompleteState(HangarGuideState state) {
    const Step* step = std::ranges::find(Steps, state, &Step::state);
    // Drops a late call from a step that is already over, and the state None, which has no row.
    if (state != curHGState || step == std::end(Steps)) return;
    if (!TutorialMgr::Inst()->IsWork()) return;  // another player has logged in
    GA::GameAnalysis::GA_TutorialStep(step->name, 1);
    // Saved as soon as the name page closes. A player who leaves during the gift dialog therefore
    // continues with EnterBattlefield next time, not with his name again.
    if (state == ZN4_Han_SetName) TutorialMgr::Inst()->CompleteStage(TutorialStage::ChangeName);
    if (state == ZN4_A03_WaitTapAttack) {
        TutorialMgr::Inst()->CompleteStage(TutorialStage::EnterBattlefield);
        // The broadcast brings OnStopWork, which resets the state, so the last row's successor is
        // never entered from here.
        return TutorialMgr::Inst()->StopWork();
    }
    if (step->pause > 0)
        StartRoutine(EnterStateDelay(step->next, step->pause));
    else
        EnterState(step->next);
}

Routine HangarGuider::EnterStateDelay(HangarGuideState state, float delay) {
    co_await Seconds(delay);
    EnterState(state);
}

Callable<void()> HangarGuider::Continue() {
    // Captures the step now, not when the page closes, so that CompleteState can tell whether the
    // guide has moved on meanwhile.
    return {this, [this, state = curHGState] { CompleteState(state); }};
}

void HangarGuider::Tell(const std::vector<Text>& lines) {
    std::vector<DialogText> dialog;
    for (const Text& line : lines) dialog.push_back({line});
    // With an alpha above 0 the dialog's mask also catches input, which keeps the player from
    // tapping the hangar behind it.
    PageAdapter::ShowStoryDialog({{"dialogText", dialog}, {"alpha", 0.8f}}, Continue());
}

void HangarGuider::AskName() {
    if (AbstractPage* page = PageMgr::ShowPopPage("Setting_ChangeNamePage"))
        page->Callback_OnFinishDismiss.Add(Continue());
    else
        CompleteState(curHGState);
}

// ---- what happens meanwhile

void HangarGuider::OnStopWork() {
    // This includes a waiting EnterStateDelay, which would otherwise enter a step after the guide
    // has stopped.
    StopRoutines();
    HideFinger();
    curHGState = None;
}

/// The player has to read what went wrong. The guide begins again when he comes back into the hangar.
void HangarGuider::OnError() {
    if (!TutorialMgr::Inst()->IsWork()) return;
    // Tells the listeners of MSG_HGEnterState that no step is active; OnStopWork resets the state
    // without that message. The stage isn't marked as completed, so EnterHangar can start it
    // again.
    EnterState(None);
    TutorialMgr::Inst()->StopWork();
}

void HangarGuider::OnPageBringIn(Text page) {
    if (!TutorialMgr::Inst()->IsWork()) return;
    if (page == Map || page == MissionDialog)
        Follow();
    else if (PageHepler::IsMainPageBeCover())
        HideFinger();
}

/// The player may look round. After a while he is shown again where to go on.
void HangarGuider::OnPageDismiss(Text page) {
    constexpr float Patience = 3;
    if (page == Map || page == MissionDialog) HideFinger();
    // Relies on the enum's numbers: None and the talking steps, 400 to 403, lie below 501 and get
    // no reminder.
    if (curHGState < ZN4_A01_WaitEnterMap) return;
    // Each closed page restarts the wait, so the 3 seconds count from the last one.
    StopRoutines(Reminding);
    StartRoutine(PointFinger(Patience), Reminding);
}

// ---- the finger

void HangarGuider::Follow() {
    // Completing a step leads back here through EnterState. If both the map and the mission dialog
    // are open at ZN4_A01_WaitEnterMap, the calls run through to ZN4_A03_WaitTapAttack, and only
    // then is the finger started.
    if (curHGState == ZN4_A01_WaitEnterMap && PageMgr::IsPageActice(Map)) return CompleteState(curHGState);
    if (curHGState == ZN4_A02_WaitTapBuilding && PageMgr::IsPageActice(MissionDialog))
        return CompleteState(curHGState);
    HideFinger();
    StopRoutines(Pointing);
    StartRoutine(PointFinger(0.2f), Pointing);  // the page comes in
}

Routine HangarGuider::PointFinger(float delay) {
    // The pages are examined after the wait, so the finger suits what is open by then. The mission
    // dialog takes precedence over the map when both are active.
    co_await Seconds(delay);
    if (PageMgr::IsPageActice(MissionDialog))
        PointAt(MissionDialog, "Body/Frame/Attack");
    else if (PageMgr::IsPageActice(Map))
        WarnTapBuilding();
    else if (!PageHepler::IsMainPageBeCover())
        PointAt("MainPage", "Bottom/Btns/Map");
}

/// The base may lie outside of the part of the map that the player sees.
void HangarGuider::WarnTapBuilding() {
    const MapBuilding* base = MapBuildingRecordMgr::Inst()->GetTutorialGuideBuilding();
    if (!base) return;
    // Moves the map first, so that the base is in view when the finger is placed on it.
    UGUIMapController::Inst()->LookAt(base->posId);
    PointAt(*PageMgr::GetPage(Map), UGUIMapBuildingMgr::Inst()->Object()->Find(base->posId));
}

void HangarGuider::PointAt(std::string_view pageName, std::string_view control) {
    const AbstractPage* page = PageMgr::GetPage(pageName, nullptr, false);
    if (page) PointAt(*page, page->Object()->Find(control));
}

void HangarGuider::PointAt(const AbstractPage& page, const SceneObject* control) {
    if (!control) return;
    // One finger is created on first use and kept; ShowFingerTween moves it to the page of each
    // new target.
    if (!uiCtrl) {
        const auto finger = Loader::UITemplateLoader("GuideFinger");
        uiCtrl = Instantiate(finger->root, page.Object())->Get<HangarGuiderUICtl>();
    }
    uiCtrl->ShowFingerTween(page, *Rectangle::Of(control));
}

void HangarGuider::HideFinger() {
    if (uiCtrl) uiCtrl->HideFingerTween();
}
