/*
 * Keeps one tween per direction; starting either pauses the other, and their values reach the
 * subclass through UpdateValue.
 */
#include "game/ui/pages/PageTweener.h"

using namespace engine;

void PageTweener::Play(Ref<Tween>& run, const Ref<Tween>& other, const Vector3& start, const Vector3& end) {
    if (other) other->Pause();
    // start and end serve only the first run; a kept tween restarts without them.
    if (run) return run->Restart();
    run = Tween::Between(this, start, end, [this](const Vector3& value) { UpdateValue(value); }, Duration);
    run->SetDelay(Delay)->SetCurve(Ease)->SetRealTime()->Keep()->OnComplete({this, &PageTweener::Finish});
}

void PageTweener::Skip() {
    for (const auto& run : {_forward, _reverse})
        if (run && run->IsPlaying()) run->Complete(false);
}
