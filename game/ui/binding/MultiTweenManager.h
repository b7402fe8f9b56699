#pragma once

#include "engine/tween/Sequence.h"
#include "engine/tween/TweenAnimation.h"

/// Plays the tween animations of its object, and of those below, as one.
class MultiTweenManager : public engine::Component {
public:
    /// One after another instead of all together.
    bool inQueue = false;
    /// The object goes when they are over.
    bool autoDestroy = false;
    /// Once, when they are over.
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
