#pragma once

#include "engine/tween/Sequence.h"
#include "engine/tween/TweenAnimation.h"

/// Plays the tween animations of its object, and of those below, as one.
class MultiTweenManager : public engine::Component {
public:
    /// Whether they play one after another instead of together.
    bool inQueue = false;
    /// The object goes when they are over.
    bool autoDestroy = false;
    /// Called once, when all are over.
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
