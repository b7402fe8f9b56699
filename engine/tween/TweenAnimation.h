#pragma once

#include "engine/scene/Component.h"
#include "engine/tween/Tween.h"

namespace engine {

/// A tween that is written in a template.
class TweenAnimation : public Component {
public:
    enum class Change { Position, Rotation, Turn, Scale, Place, Size, Opacity, Color };

    /// What it moves; its own object when none is set.
    Ref<SceneObject> target;
    Change change = Change::Position;
    /// Places and sizes of rectangles leave out z.
    Vector3 to;
    /// `to` counts from where it is.
    bool isRelative = false;
    float opacity = 0;
    engine::Color color;
    /// Comes from there to where it is, instead.
    bool comesFromEnd = false;

    Text id;
    float seconds = 1;
    float delay = 0;
    Ease ease = Ease::OutQuad;
    /// In place of the ease, when it has keys.
    Curve curve;
    /// -1 goes on for ever.
    int loops = 1;
    LoopMode loopMode = LoopMode::Restart;
    bool realTime = false;
    bool playsAtStart = true;
    /// From the beginning whenever it is switched on: for what comes from a pool.
    bool playsOnEnable = false;

    void OnEnabled() override;
    void Start() override;
    void OnDestroyed() override;

    /// Made when it is first asked for, and kept. It waits to be played, by the start if nobody else.
    engine::Tween* Tween();
    void Play() { Tween()->Play(); }
    void Restart() { Tween()->Restart(); }
    void Rewind() { Tween()->Rewind(); }
    bool IsPlaying() const { return _tween && _tween->IsPlaying(); }

private:
    Ref<engine::Tween> Make(SceneObject* object) const;
    Vector3 End(const Vector3& now) const { return isRelative ? now + to : to; }

    Ref<engine::Tween> _tween;
};

}  // namespace engine
