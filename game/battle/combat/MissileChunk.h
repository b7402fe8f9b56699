#pragma once

#include "engine/render/ParticleSystem.h"
#include "engine/scene/SceneObject.h"

/// The smoke that a missile leaves behind. It stays in the air when the missile is gone.
class MissileChunk : public engine::Component {
public:
    engine::Ref<engine::ParticleSystem> ParticleSystem;

    void OnFilled() override { ParticleSystem = Object()->Get<engine::ParticleSystem>(); }

    /// Fastens the smoke to a missile.
    void Init(engine::SceneObject* parent);
    /// Leaves the missile. The smoke returns to its pool when it has dissolved.
    void DelayDestroy();

private:
    void Destroy();
};
