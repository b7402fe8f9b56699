/*
 * Creates a scale tween on first use and restarts it afterwards.
 */
#include "game/ui/widgets/ScaleTween.h"

using namespace engine;

void ScaleTween::Play(SceneObject* target, const Way& way, const ScaleTween& back) {
    if (!target) return;
    // Both tweens write the same scale and would fight over it.
    back.Complete();
    // A restarted tween keeps its first values; a changed way has no effect on it.
    if (_tween && !_tween->IsOver()) return _tween->Restart();
    _tween = Tween::Between(
        target, way.from, way.to, [target](const Vector3& now) { target->SetLocalScale(now); }, way.seconds);
    _tween->SetCurve(way.ease)->SetDelay(way.delay)->SetRealTime(way.isRealTime)->Keep();
}
