#pragma once

#include "engine/input/GestureRecognizer.h"
#include "game/tutorial/pages/StoryDialogTweenCtl.h"
#include "game/ui/binding/Property.h"
#include "game/ui/pages/AbstractPage.h"

/// The flight instructor, who talks to the player in his first battle. Shown again while it is open, the page
/// replaces the text.
class BattlefieldGuideDialog_UGUI : public AbstractPage {
public:
    struct Params {
        engine::Text msgTxt;
        engine::Callable<void()> tapBgHandle = {};        // called once, for a tap beside all controls
        engine::Callable<void()> tapRightBtnHandle = {};  // without it there is no button
        engine::Text rightBtnTxt = "";
    };

    engine::Ref<StoryDialogTweenCtl> tweenCtl;
    UIBinding::BoolProperty HasMore;  // whether a tap leads on
    UIBinding::BoolProperty HasRightBtn;
    UIBinding::Property<engine::Text> RightBtnTxt;

    void OnTapRightBtn();

protected:
    void OnRefresh() override;
    void OnBringIn() override;

private:
    engine::Routine Say(Params talk, bool isFirst);
    void OnTapBackground(engine::TapGesture* tap);

    // Those of the text that can be read now.
    engine::Callable<void()> onTapBgHandle;
    engine::Callable<void()> onTapRightBtnHandle;
};
