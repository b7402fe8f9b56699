#pragma once

#include "engine/animation/SpriteAnimation.h"

/// Pictures of an effect that always face the camera, such as water that is thrown up.
class SpriteAnimationControl : public engine::Component {
public:
    void OnCreated() override;
    void Update() override;

    /// Plays the pictures from the first one on.
    void Play();

private:
    void FaceCamera(const engine::Vector3& up);

    engine::Ref<engine::SpriteAnimation> _animation;
    engine::Ref<engine::SpriteRenderer> _renderer;
};
