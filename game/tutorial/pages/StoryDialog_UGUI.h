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
        // By default the teammate on the left and the boss on the right.
        FigureTextureEnum leftFigure = FigureTextureEnum::None;
        FigureTextureEnum rightFigure = FigureTextureEnum::None;
        bool allowSkip = true;      // a tap leads on; always so when time does not
        bool autoContinue = false;  // some seconds of the game's time lead on
        float alpha = 0;            // how dark it gets behind them; above 0 nothing there can be touched
    };

    engine::Ref<StoryDialogTweenCtl> leftDialog;
    engine::Ref<StoryDialogTweenCtl> rightDialog;

    /// Called once, when they have finished and the page has gone.
    void SetFinishHandle(engine::Callable<void()> handle) { finishHandle = std::move(handle); }
    /// From the recognizer beside it: a tap anywhere.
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

    Params _talk;  // what it shows; Param may hold that of another call already
    engine::Callable<void()> finishHandle;
    double lastTapTime = 0;
    bool _isLineStanding = false;  // only then a tap counts
};
