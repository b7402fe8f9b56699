/*
 * Brings an icon into the state that fits the lives left: unchanged, changing from live to
 * crashed, or crashed at once. The changes are delayed tweens, so Play returns before they begin.
 */
#include "game/battle/hud/TweenPlaneDestroyIcon.h"

#include "engine/tween/Animate.h"

using namespace engine;

namespace {
constexpr float LostOpacity = 0.5f;
}

void TweenPlaneDestroyIcon::Play(int lifeCount) {
    // With 2 lives left, lost is 3: icons 1 and 2 stay as they are, icon 3 is animated, and icon 4
    // shows its crash at once.
    const int lost = lifeCount + 1;
    if (lost > LifeIndex) return;
    if (lost == LifeIndex) return TweenLiveIcon(), TweenCrashIcon();
    SpriteLive->SetColor(Color::White.WithAlpha(0));
    SpriteCrash->SetColor(Color::White.WithAlpha(LostOpacity));
}

// The icons wait until the new plane's entrance is over.

void TweenPlaneDestroyIcon::TweenLiveIcon() {
    Animate::Scale(SpriteLive->Object(), 2 * Vector3::One, 0.25f)->SetDelay(1.5f);
    Animate::Fade(SpriteLive, 0, 0.25f)->SetDelay(1.5f);
}

// Starts at 2 seconds, a quarter of a second after the live icon has faded out at 1.75.
void TweenPlaneDestroyIcon::TweenCrashIcon() {
    SpriteCrash->Object()->SetLocalScale(3 * Vector3::One);
    Animate::Scale(SpriteCrash->Object(), Vector3::One, 0.5f)->SetDelay(2);
    Animate::Fade(SpriteCrash, LostOpacity, 0.5f)->SetDelay(2);
}
