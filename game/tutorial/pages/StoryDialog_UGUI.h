#pragma once

#include "engine/input/GestureRecognizer.h"
#include "game/tutorial/DialogText.h"
#include "game/tutorial/pages/StoryDialogTweenCtl.h"
#include "game/ui/pages/AbstractPage.h"

/// People of the story talk, line by line, until a tap or some time leads on. There is a large template, and
/// a small one for battles; PageAdapter shows them.
class StoryDialog_UGUI : public AbstractPage {
public:
    struct Params {
        std::vector<DialogText> dialogText;
        // By default the teammate is on the left and the boss on the right.
        FigureTextureEnum leftFigure = FigureTextureEnum::None;
        FigureTextureEnum rightFigure = FigureTextureEnum::None;
        // Whether a tap shows the next line; it always does when autoContinue is false.
        bool allowSkip = true;
        bool autoContinue = false;  // whether the next line comes after some seconds of the game's time
        float alpha = 0;            // how dark the background becomes; above 0 nothing there can be touched
    };

    engine::Ref<StoryDialogTweenCtl> leftDialog;
    engine::Ref<StoryDialogTweenCtl> rightDialog;

    /// Called once, when the last line was shown and the page has closed.
    void SetFinishHandle(engine::Callable<void()> handle) { finishHandle = std::move(handle); }
    /// Runs for a tap anywhere on the screen.
    void OnTap(engine::TapGesture* gesture);

protected:
    void OnBringIn() override;
    void OnFinishBringIn() override;
    void OnDismiss() override;
    void OnFinishDismiss() override;

private:
    void Prepare();
    void Darken(float alpha);
    engine::Routine Talk();
    engine::Routine Say(DialogText line);
    engine::Routine Leave(StoryDialogTweenCtl* speaker);

    Params _talk;  // the values of this dialog; Param may already have those of the next one
    engine::Callable<void()> finishHandle;
    double lastTapTime = 0;
    bool _isLineStanding = false;  // whether the line is complete; before that taps are ignored
};
