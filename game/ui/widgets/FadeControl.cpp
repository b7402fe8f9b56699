/*
 * Fades the screen by tweening the alpha of Image. A fade first goes through Show, which kills the
 * running tween and sets the starting alpha.
 */
#include "game/ui/widgets/FadeControl.h"

#include "engine/tween/Animate.h"

using namespace engine;

namespace {
constexpr float HalfTime = 0.5f;
}

void FadeControl::Show(float opacity) {
    if (_fade) _fade->Kill();
    if (!Image) return;
    Image->SetColor(Image->Color().WithAlpha(opacity));
    Image->SetEnabled(opacity > 0);
}

void FadeControl::Fade(float needTime, bool toBlack, bool persistent, bool ignoreTimeScale) {
    if (!Image) return;
    Show(toBlack ? 0 : 1);
    // Show(0) has just switched the image off, and a fade to black would run unseen.
    Image->SetEnabled(true);
    _fade = Animate::Fade(Image, toBlack ? 1 : 0, needTime);
    _fade->SetEase(Ease::Linear)->SetRealTime(ignoreTimeScale);
    if (!persistent) _fade->OnComplete({this, &FadeControl::SwitchOff});
}

void FadeControl::FadeOutThenFadeIn(bool ignoreTimeScale) {
    Fade(HalfTime, true, false, ignoreTimeScale);
    // The alpha goes from 0 to 1 and back, half a second each way.
    if (_fade) _fade->SetLoops(2, LoopMode::BackAndForth);
}
