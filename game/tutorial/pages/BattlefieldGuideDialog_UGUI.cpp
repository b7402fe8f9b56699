/*
 * Shows the instructor's texts one at a time, each with its own tap actions. A refresh drops the
 * previous text's routine and actions, then Say animates the new text and arms its actions.
 */
#include "game/tutorial/pages/BattlefieldGuideDialog_UGUI.h"

#include "engine/input/InputEvent.h"
#include "engine/scene/Routine.h"
#include "engine/ui/HitTester.h"
#include "game/battle/tutorial/TutorialController.h"
#include "game/ui/gestures/ExtGestures.h"

using namespace engine;

namespace {

/// Runs an action once: the second tap of a quick double tap belongs to no text.
void RunOnce(Callable<void()>& action) {
    // Emptied before the call, so an action that sets up the next text doesn't have its new
    // handler erased.
    if (const auto run = std::exchange(action, {})) run();
}

}  // namespace

void BattlefieldGuideDialog_UGUI::OnRefresh() {
    // Otherwise an older Say, still waiting, could install the handler of a text that has been
    // replaced.
    StopRoutines();
    onTapBgHandle = onTapRightBtnHandle = {};
    StartRoutine(Say(Param.As<Params>(), !IsFinishedBringIn()));
    Param.Clear();
}

Routine BattlefieldGuideDialog_UGUI::Say(Params talk, bool isFirst) {
    if (isFirst)
        co_await tweenCtl->BringInFigure();
    else
        co_await tweenCtl->HideDialog();
    HasMore = false;
    HasRightBtn = static_cast<bool>(talk.tapRightBtnHandle);
    RightBtnTxt = talk.rightBtnTxt;
    tweenCtl->ShowDialog(talk.msgTxt);
    onTapRightBtnHandle = talk.tapRightBtnHandle;
    // The button works from the start, but background taps count only once the bubble has its full
    // size.
    co_await RealSeconds(tweenCtl->dialogBringInScaleTime);
    onTapBgHandle = talk.tapBgHandle;
    HasMore = static_cast<bool>(onTapBgHandle);
}

void BattlefieldGuideDialog_UGUI::OnBringIn() {
    Listen(*ExtGestures::OnTapEvt, &BattlefieldGuideDialog_UGUI::OnTapBackground);
}

/// From the cannon's lesson on the mouse fires, and turns no more texts.
void BattlefieldGuideDialog_UGUI::OnTapBackground(TapGesture* tap) {
    const bool isShot = tap->OwnFinger() == InputEvent::Mouse &&
                        TutorialController::IsOpen(FightTutorialState::e08_FireCannon);
    if (!isShot && !HitTester::Find(tap->position)) RunOnce(onTapBgHandle);
}

void BattlefieldGuideDialog_UGUI::OnTapRightBtn() { RunOnce(onTapRightBtnHandle); }
