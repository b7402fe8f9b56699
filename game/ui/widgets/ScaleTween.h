#pragma once

#include "engine/scene/SceneObject.h"
#include "engine/tween/Tween.h"

/// An animation from one scale to another. Things that are pressed have one for the way there and one for the
/// way back. Its tween is created once and played again.
class ScaleTween {
public:
    struct Way {
        engine::Vector3 from;
        engine::Vector3 to;
        float seconds = 0;
        engine::Curve ease;
        float delay = 0;
        bool isRealTime = false;
    };

    /// Plays the animation, and first ends `back` if that still plays.
    void Play(engine::SceneObject* target, const Way& way, const ScaleTween& back);
    void Complete() const {
        if (_tween) _tween->Complete();
    }

private:
    engine::Ref<engine::Tween> _tween;
};
