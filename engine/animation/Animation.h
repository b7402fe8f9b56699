#pragma once

#include "engine/animation/AnimationClip.h"
#include "engine/scene/SceneObject.h"

namespace engine {

/// Plays clips on its object and the nodes below, in game time, whether seen or not.
class Animation : public Component {
public:
    /// The first is the default.
    std::vector<Ref<AnimationClip>> clips;
    bool playsAtStart = true;
    /// From the beginning whenever it is switched on: for what comes from a pool.
    bool playsOnEnable = false;
    float speed = 1;

    int ClipCount() const { return static_cast<int>(clips.size()); }
    AnimationClip* FindClip(std::string_view name) const;

    /// From its beginning, the default one without a name; a missing clip plays nothing.
    void Play(std::string_view name = {});
    void Stop() { _clip = nullptr; }
    /// Switched off, it waits.
    bool IsPlaying() const { return _clip && IsRunning(); }
    bool IsPlaying(std::string_view name) const { return IsPlaying() && _clip->name == name; }

    /// Where the playing clip is, from 0 to 1; the pose follows with the next step, or at once by Sample.
    float NormalizedTime() const;
    void SetNormalizedTime(float time);
    void Sample();
    /// Takes a clip's pose at once, whatever plays.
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
