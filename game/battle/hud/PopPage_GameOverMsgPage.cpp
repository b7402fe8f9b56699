#include "game/battle/hud/PopPage_GameOverMsgPage.h"

using namespace engine;

namespace {
constexpr float FadeTime = 0.3f;
constexpr float ShowTime = 1;
}  // namespace

void PopPage_GameOverMsgPage::OnBringIn() {
    label->ShowText(FadeTime, ShowTime, FadeTime, Param.As<Params>().text);
    StartRoutine(HideLater());
}

Routine PopPage_GameOverMsgPage::HideLater() {
    co_await RealSeconds(FadeTime + ShowTime + FadeTime);
    Hide();
}
