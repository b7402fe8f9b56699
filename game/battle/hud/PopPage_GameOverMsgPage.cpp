/*
 * Shows the given text in its colour, fading in for 0.3 seconds, holding for 1 and fading out,
 * then hides after 1.6 real seconds.
 */
#include "game/battle/hud/PopPage_GameOverMsgPage.h"

using namespace engine;

namespace {
constexpr float FadeTime = 0.3f;
constexpr float ShowTime = 1;
}  // namespace

void PopPage_GameOverMsgPage::OnBringIn() {
    const Params told = Param.As<Params>();
    label->hint->SetColor(told.color);
    label->ShowText(FadeTime, ShowTime, FadeTime, told.text);
    StartRoutine(HideLater());
}

Routine PopPage_GameOverMsgPage::HideLater() {
    co_await RealSeconds(FadeTime + ShowTime + FadeTime);
    Hide();
}
