#pragma once

#include "engine/animation/AnimationClip.h"
#include "engine/render/Sprite.h"
#include "engine/scene/SceneObject.h"

namespace engine {

/// Plays clips on its object and the nodes below, in game time, whether seen or not.
class Animation : public Component {
public:
    /// The first is the default.
    std::vector<Ref<AnimationClip>> clips;
    bool playsAtStart = true;
    float speed = 1;

    int ClipCount() const { return static_cast<int>(clips.size()); }
    AnimationClip* FindClip(std::string_view name) const;

    /// From its beginning; a missing clip plays nothing.
    void Play(std::string_view name = {});
    void Stop() { _clip = nullptr; }
    bool IsPlaying() const { return _clip != nullptr; }
    bool IsPlaying(std::string_view name) const { return _clip && _clip->name == name; }

    /// Where the playing clip is, from 0 to 1; the pose follows with the next step, or at once by Sample.
    float NormalizedTime() const;
    void SetNormalizedTime(float time);
    void Sample();

    void Start() override;
    void OnEnabled() override;
    void OnDisabled() override;

    static void StepAll();

private:
    void Step(float seconds);
    /// The nodes that the clip moves, found once.
    void FindNodes();

    Ref<AnimationClip> _clip;
    std::vector<Ref<SceneObject>> _nodes;
    float _time = 0;
};

/// Shows sprites one after another while it is switched on.
class SpriteAnimation : public Component {
public:
    std::vector<Ref<Sprite>> sprites;
    float spritesPerSecond = 12;
    bool loop = true;

    /// Begins anew when switched on.
    bool IsOn() const { return _on; }
    void SetOn(bool on);
    /// What is to be shown now.
    Callable<void(Sprite*)> show;

    void Update() override;

private:
    bool _on = false;
    float _time = 0;
};

}  // namespace engine
