/*
 * Gathers the tween animations below an object into one sequence. The first Play builds it, and
 * later calls reuse it, so animations added after that do not take part. Pause and Kill do nothing
 * before the first Play.
 */
#include "game/ui/binding/MultiTweenManager.h"

#include "engine/core/Log.h"
#include "engine/scene/SceneObject.h"

using namespace engine;

void MultiTweenManager::OnCreated() {
    // Otherwise the animations would start by themselves instead of waiting for the sequence.
    for (auto* animation : Object()->GetAllInChildren<TweenAnimation>()) animation->playsAtStart = false;
}

void MultiTweenManager::Play() {
    if (!_sequence) Init();
    _sequence->Play();
}

void MultiTweenManager::Pause() {
    if (_sequence) _sequence->Pause();
}

void MultiTweenManager::Kill(bool complete) {
    if (_sequence) _sequence->Kill(complete);
}

// Prepares the tweens at the first play, not earlier: relative ones begin where the object has been put until
// then.
void MultiTweenManager::Init() {
    _sequence = Sequence::Create(this);
    _sequence->OnComplete({this, &MultiTweenManager::Finish});
    for (auto* animation : Object()->GetAllInChildren<TweenAnimation>())
        inQueue ? _sequence->Append(animation->Tween()) : _sequence->Join(animation->Tween());
}

void MultiTweenManager::Finish() {
    // The callback is taken out before it runs, so it can set a new one without losing it. It runs
    // before the object is destroyed.
    if (const auto call = std::exchange(onComplete, nullptr); call.IsAlive()) Contain(call, this);
    if (autoDestroy) Object()->Destroy();
}
