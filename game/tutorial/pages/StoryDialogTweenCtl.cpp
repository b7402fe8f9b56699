/*
 * Animates one speaker of a dialog. Callers first await BringInFigure, then call ShowDialog for
 * each text, and finally await HideDialog and BringOutFigure. The routines last as long as their
 * animations, while ShowDialog returns at once and leaves the waiting to the caller.
 */
#include "game/tutorial/pages/StoryDialogTweenCtl.h"

#include "engine/scene/Routine.h"
#include "engine/tween/Animate.h"
#include "game/audio/UnitsAudioHelper.h"
#include "game/common/assets/Loader.h"
#include "game/tutorial/StoryDialogTweenCfgMgr.h"

using namespace engine;

namespace {

constexpr float LeaveTime = 0.1f;

// Real time keeps the animations in step with the RealSeconds waits, whatever the speed of the
// game.
void Run(const Ref<Tween>& tween) { tween->SetEase(Ease::Linear)->SetRealTime(); }

}  // namespace

bool StoryDialogTweenCtl::IsActive() const { return Object()->IsActiveSelf(); }

void StoryDialogTweenCtl::Hide(bool isHide) { Object()->SetActive(!isHide); }

void StoryDialogTweenCtl::SetFigureTexture(FigureTextureEnum figureTexture, bool leftSide) {
    if (figureTexture == FigureTextureEnum::None) return;
    const auto* figure = StoryDialogTweenCfgMgr::Inst()->GetCfgItem(figureTexture);
    // A figure without settings leaves the present portrait and its place untouched.
    if (!figure) return;
    Rectangle* frame = texture_role_UGUI->Frame();
    frame->SetSizeDelta(figure->textureSize);
    frame->SetLocalPosition(leftSide ? figure->figureTextureAnchorLeft : figure->figureTextureAnchorRight);
    texture_role_UGUI->SetTexture(Loader::TextureLoader(figure->textureName));
}

Routine StoryDialogTweenCtl::BringInFigure() {
    dialog->Object()->SetActive(false);
    figureAnchor->SetLocalPosition(figurePosFrom);
    Run(Animate::Move(figureAnchor, figurePosTo, 0.2f));
    const auto swing = Animate::Swing(texture_role_UGUI->Object(), {0, 0, 15}, 0.4f);
    swing->SetDelay(0.1f)->SetRealTime();
    UnitsAudioHelper::PlayeUIClip("Dialog_BringInFigure");
    // Covers the longer animation: the swing starts after 0.1 seconds and takes 0.4, while the
    // slide is over after 0.2.
    co_await RealSeconds(0.5f);
}

Routine StoryDialogTweenCtl::BringOutFigure() {
    Run(Animate::Move(figureAnchor, figurePosFrom, LeaveTime));
    co_await RealSeconds(LeaveTime);
}

void StoryDialogTweenCtl::ShowDialog(const Text& msg) {
    if (label_msg_UGUI) label_msg_UGUI->SetText(msg);
    SceneObject* bubble = dialog->Object();
    bubble->SetActive(true);
    // Starts from nothing each time, also when the bubble is already open. With the default times
    // it is full size after 0.4 seconds, at 80% opacity, and opaque after 0.5.
    bubble->SetLocalScale({});
    Run(Animate::Scale(bubble, Vector3::One, dialogBringInScaleTime));
    dialog->SetOpacity(0);
    Run(Animate::Fade(dialog, 1, dialogBringInFadeTime));
    UnitsAudioHelper::PlayeUIClip("Dialog_ShowDialog");
}

Routine StoryDialogTweenCtl::HideDialog() {
    // The bubble stays active at zero size; ShowDialog resets its scale.
    Run(Animate::Scale(dialog->Object(), {}, LeaveTime));
    co_await RealSeconds(LeaveTime);
}
