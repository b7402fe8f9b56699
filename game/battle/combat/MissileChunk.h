#pragma once

#include "engine/render/ParticleSystem.h"
#include "engine/scene/SceneObject.h"

/// The smoke that a missile leaves behind. It stays in the air when the missile is gone.
class MissileChunk : public engine::Component {
public:
    engine::Ref<engine::ParticleSystem> ParticleSystem;

    void OnFilled() override { ParticleSystem = Object()->Get<engine::ParticleSystem>(); }

    /// Hangs it on a missile.
    void Init(engine::SceneObject* parent);
    /// Lets go of the missile. It is pooled again when the smoke has dissolved.
    void DelayDestroy();

private:
    void Destroy();
};
