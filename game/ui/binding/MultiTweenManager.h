#pragma once

#include "engine/tween/Sequence.h"
#include "engine/tween/TweenAnimation.h"

/// Plays all tween animations of its object and its children together.
class MultiTweenManager : public engine::Component {
public:
    /// Whether the tweens play one after another instead of together.
    bool inQueue = false;
    /// Whether the object is destroyed when all have ended.
    bool autoDestroy = false;
    /// Called once when all have ended.
    engine::Callable<void()> onComplete;

    void OnCreated() override;

    void Play();
    void Pause();
    void Kill(bool complete);

private:
    void Init();
    void Finish();

    engine::Ref<engine::Sequence> _sequence;
};
