#pragma once

#include "engine/scene/SceneObject.h"
#include "engine/tween/Tween.h"

/// One way between two sizes, as what is pressed goes there and back. Its tween is made once and played
/// again.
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

    /// In place of the way back, if that one still goes on.
    void Play(engine::SceneObject* target, const Way& way, const ScaleTween& back);
    void Complete() const {
        if (_tween) _tween->Complete();
    }

private:
    engine::Ref<engine::Tween> _tween;
};
