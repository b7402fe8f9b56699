#pragma once

#include "engine/core/Event.h"
#include "engine/maths/Curve.h"
#include "engine/maths/Vector3.h"
#include "engine/scene/Component.h"
#include "engine/tween/Tween.h"

/// Animates a part of a page while the page opens, and back while it closes, also when the game is paused.
class PageTweener : public engine::Component {
public:
    float Delay = 0;
    float Duration = 0.2f;
    engine::Curve Ease{{{0, 0, 2, 2}, {1, 1, 0, 0}}};
    engine::Vector3 From = engine::Vector3::One;
    engine::Vector3 To = engine::Vector3::One;

    /// Called when the animation has ended, in either direction.
    engine::Event<> OnFinish;

    void PlayForward() { Play(_forward, _reverse, From, To); }
    void PlayReverse() { Play(_reverse, _forward, To, From); }
    /// Jumps to the end of the animation, without calling OnFinish.
    void Skip();

protected:
    virtual void UpdateValue(const engine::Vector3& newValue) = 0;

private:
    void Play(engine::Ref<engine::Tween>& run, const engine::Ref<engine::Tween>& other,
              const engine::Vector3& start, const engine::Vector3& end);
    void Finish() { OnFinish.Invoke(); }

    // Created once, and kept to be played again.
    engine::Ref<engine::Tween> _forward;
    engine::Ref<engine::Tween> _reverse;
};
