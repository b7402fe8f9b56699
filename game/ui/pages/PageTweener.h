#pragma once

#include "engine/core/Event.h"
#include "engine/maths/Curve.h"
#include "engine/maths/Vector3.h"
#include "engine/scene/Component.h"
#include "engine/tween/Tween.h"

/// Moves something of a page while it comes in, and back while it goes; also while the game is paused.
class PageTweener : public engine::Component {
public:
    float Delay = 0;
    float Duration = 0.2f;
    engine::Curve Ease{{{0, 0, 2, 2}, {1, 1, 0, 0}}};
    engine::Vector3 From = engine::Vector3::One;
    engine::Vector3 To = engine::Vector3::One;

    /// Told when it has been played to the end, in either direction.
    engine::Event<> OnFinish;

    void PlayForward() { Play(_forward, _reverse, From, To); }
    void PlayReverse() { Play(_reverse, _forward, To, From); }
    /// Jumps to the end of the way; OnFinish is not called.
    void Skip();

protected:
    virtual void UpdateValue(const engine::Vector3& newValue) = 0;

private:
    void Play(engine::Ref<engine::Tween>& run, const engine::Ref<engine::Tween>& other,
              const engine::Vector3& start, const engine::Vector3& end);
    void Finish() { OnFinish.Invoke(); }

    // Made once, and kept to be played again.
    engine::Ref<engine::Tween> _forward;
    engine::Ref<engine::Tween> _reverse;
};
