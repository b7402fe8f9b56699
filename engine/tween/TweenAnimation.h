#pragma once

#include "engine/maths/Color.h"
#include "engine/scene/Component.h"
#include "engine/tween/Tween.h"

namespace engine {

/// A tween that is written in a template.
class TweenAnimation : public Component {
public:
    enum class Change { Position, Rotation, Turn, Scale, Place, Size, Opacity, Color };

    /// The object that it moves; by default its own.
    Ref<SceneObject> target;
    Change change = Change::Position;
    /// For places and sizes of rectangles z is ignored.
    Vector3 to;
    /// Whether `to` is relative to the object's present value.
    bool isRelative = false;
    float opacity = 0;
    engine::Color color;
    /// Whether the object moves from `to` to its present value.
    bool comesFromEnd = false;

    Text id;
    float seconds = 1;
    float delay = 0;
    Ease ease = Ease::OutQuad;
    /// Replaces the ease when it has keys.
    Curve curve;
    /// -1 means without end.
    int loops = 1;
    LoopMode loopMode = LoopMode::Restart;
    bool realTime = false;
    bool playsAtStart = true;
    /// Whether it plays from the beginning each time it is switched on, as objects from a pool need it.
    bool playsOnEnable = false;

    void OnEnabled() override;
    void Start() override;
    void OnDestroyed() override;

    /// The tween, which is created when it is first asked for, and kept. It begins when it is played, or with
    /// the component's start if `playsAtStart` is set.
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
