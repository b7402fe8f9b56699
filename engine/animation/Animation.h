#pragma once

#include "engine/animation/AnimationClip.h"
#include "engine/scene/SceneObject.h"

namespace engine {

/// Plays clips on its object and the nodes below it, in game time, even while they are not visible.
class Animation : public Component {
public:
    /// Play without a name plays the first one.
    std::vector<Ref<AnimationClip>> clips;
    bool playsAtStart = true;
    /// Whether the first clip starts each time the component is switched on, as objects from a pool need it.
    bool playsOnEnable = false;
    float speed = 1;

    int ClipCount() const { return static_cast<int>(clips.size()); }
    AnimationClip* FindClip(std::string_view name) const;

    /// Plays the clip of this name from its beginning, or the first one without a name. When there is no such
    /// clip, nothing plays any more.
    void Play(std::string_view name = {});
    void Stop() { _clip = nullptr; }
    /// Whether a clip is playing. It is false while the component is switched off, and the clip waits.
    bool IsPlaying() const { return _clip && IsRunning(); }
    bool IsPlaying(std::string_view name) const { return IsPlaying() && _clip->name == name; }

    /// How far the playing clip is: 1 is its end, and a clip that loops counts on. A time that is set shows
    /// in the next frame, or at once after Sample().
    float NormalizedTime() const;
    void SetNormalizedTime(float time);
    void Sample();
    /// Shows the pose that a clip has at this time. A clip that plays replaces it in the next frame.
    void Pose(float seconds, std::string_view name = {});

    void Start() override;
    void OnEnabled() override;
    void OnDisabled() override;

    static void StepAll();

private:
    AnimationClip* Choose(std::string_view name) const;
    void Step(float seconds);

    Ref<AnimationClip> _clip;
    std::vector<Ref<SceneObject>> _nodes;
    float _time = 0;
    float _calledUntil = 0;
};

}  // namespace engine
