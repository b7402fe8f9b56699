#pragma once

#include "engine/tween/Tween.h"
#include "engine/ui/Rectangle.h"
#include "game/ui/binding/Property.h"
#include "game/ui/pages/AbstractPage.h"

/// Who made the game, and on whose work it is built: a text that rises through the screen. Then the page
/// closes.
class PopPage_CreditPage : public AbstractPage {
public:
    UIBinding::Property<engine::Text> Label;
    UIBinding::FloatProperty TextAlpha;

    engine::Ref<engine::Rectangle> LabelTrans;
    float Duration = 20;  // in seconds
    float Delay = 0;      // before the text comes

    void OnTapClose() { Hide(); }

protected:
    void OnCreate() override;
    void OnBringIn() override { StartRoutine(Play()); }
    void OnDismiss() override;

private:
    engine::Routine Play();
    void UpdateValue(float height) { LabelTrans->SetAnchoredPosition({0, height}); }

    engine::Ref<engine::Tween> labelTweener;
};
