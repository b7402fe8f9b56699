/*
 * Brings in one reward by two tweens that run side by side: in 0.4 seconds it shrinks from double
 * to normal size and turns opaque. The result page hides all rewards, plays them in turn, and
 * calls Complete to jump to the end.
 */
#include "game/battle/results/TweenGameResultRewardItem.h"

#include "engine/tween/Animate.h"

using namespace engine;

void TweenGameResultRewardItem::Hide() { Object()->Get<GroupOpacity>()->SetOpacity(0); }

Routine TweenGameResultRewardItem::PlayEntrance() {
    Object()->SetLocalScale(_initScale * Vector3::One);
    _scaleTween = Animate::Scale(Object(), Vector3::One, _duration);
    // OutBack overshoots, so the reward gets slightly smaller than its final size before it
    // settles.
    _scaleTween->SetEase(Ease::OutBack)->SetRealTime();
    _alphaTween = Animate::Fade(Object()->Get<GroupOpacity>(), 1, _duration);
    _alphaTween->SetRealTime();
    co_await Until([this] { return _scaleTween->IsOver(); });
}

void TweenGameResultRewardItem::Complete() {
    // The tweens must be stopped before the final values are set, or they would overwrite them.
    // They are null when the entrance has never played.
    if (_scaleTween) _scaleTween->Kill();
    if (_alphaTween) _alphaTween->Kill();
    Object()->SetLocalScale(Vector3::One);
    Object()->Get<GroupOpacity>()->SetOpacity(1);
}
