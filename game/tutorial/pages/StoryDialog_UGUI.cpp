/*
 * Plays a list of lines between a left and a right speaker. OnBringIn copies the values and
 * prepares both sides, and Talk starts once the page is in. Talk and OnTap share _isLineStanding:
 * Talk sets it when a line is shown, and a tap clears it to move on. After the last line the page
 * hides itself, and the finish function runs when it has closed.
 */
#include "game/tutorial/pages/StoryDialog_UGUI.h"

#include <algorithm>

#include "engine/scene/Time.h"
#include "engine/ui/Image.h"
#include "game/basemap/view/UGUIMapController.h"

using namespace engine;

namespace {

constexpr float LineTime = 3;
constexpr float TapPause = 0.5f;

bool IsLeft(const DialogText& line) { return line.flag == 0; }

}  // namespace

void StoryDialog_UGUI::OnBringIn() {
    UGUIMapController::IgnoreFinger(this);
    _talk = Param.As<Params>();
    // Without autoContinue a tap is the only way on, so skipping must be allowed or the dialog
    // would never end.
    _talk.allowSkip |= !_talk.autoContinue;
    _isLineStanding = false;
    Prepare();
    Darken(_talk.alpha);
}

void StoryDialog_UGUI::Prepare() {
    using enum FigureTextureEnum;
    const auto& lines = _talk.dialogText;
    // A default portrait is chosen only for a side that speaks; an empty list gives neither.
    if (_talk.leftFigure == None && std::ranges::any_of(lines, IsLeft)) _talk.leftFigure = Teammate_Female;
    if (_talk.rightFigure == None && !std::ranges::all_of(lines, IsLeft)) _talk.rightFigure = Boss;
    leftDialog->Hide(true);
    rightDialog->Hide(true);
    leftDialog->SetFigureTexture(_talk.leftFigure, true);
    rightDialog->SetFigureTexture(_talk.rightFigure, false);
}

void StoryDialog_UGUI::Darken(float alpha) {
    SceneObject* child = Object()->Find("Mask");
    Image* mask = child ? child->Get<Image>() : nullptr;
    if (!mask) return;
    Color color = mask->Color();
    color.a = alpha;
    mask->SetColor(color);
    mask->SetCatchesInput(alpha > 0);
}

void StoryDialog_UGUI::OnFinishBringIn() { StartRoutine(Talk()); }

Routine StoryDialog_UGUI::Talk() {
    for (const DialogText& line : _talk.dialogText) {
        // Counted from before Say, so a change of speaker uses up part of it. At normal game
        // speed, 0.2 seconds for leaving and 0.5 for coming in leave 2.3 of the 3 seconds.
        const double end = Time::Now() + LineTime;
        co_await Say(line);
        _isLineStanding = true;
        co_await Until(
            [this, end] { return !_isLineStanding || (_talk.autoContinue && Time::Now() >= end); });
        _isLineStanding = false;
    }
    for (StoryDialogTweenCtl* speaker : {leftDialog.Get(), rightDialog.Get()})
        if (speaker->IsActive()) co_await Leave(speaker);
    Hide();
}

Routine StoryDialog_UGUI::Say(DialogText line) {
    StoryDialogTweenCtl* speaker = IsLeft(line) ? leftDialog : rightDialog;
    StoryDialogTweenCtl* other = IsLeft(line) ? rightDialog : leftDialog;
    if (other->IsActive()) co_await Leave(other);
    // When the same person speaks again, the portrait stays and only the bubble is replayed.
    if (!speaker->IsActive()) {
        speaker->Hide(false);
        co_await speaker->BringInFigure();
    }
    speaker->ShowDialog(line.text);
}

Routine StoryDialog_UGUI::Leave(StoryDialogTweenCtl* speaker) {
    co_await speaker->HideDialog();
    co_await speaker->BringOutFigure();
    speaker->Hide(true);
}

void StoryDialog_UGUI::OnTap(TapGesture*) {
    // Taps less than 0.5 seconds after the last accepted one are dropped, so a double tap doesn't
    // skip two lines.
    if (!_isLineStanding || !_talk.allowSkip || Time::SinceStart() < lastTapTime + TapPause) return;
    lastTapTime = Time::SinceStart();
    _isLineStanding = false;
}

/// Forgets the values, since the next dialog has its own.
void StoryDialog_UGUI::OnDismiss() { Param.Clear(); }

void StoryDialog_UGUI::OnFinishDismiss() {
    const auto finish = std::exchange(finishHandle, {});  // the function may open the next dialog
    if (finish) finish();
}
