#pragma once

#include "engine/render/ParticleRenderer.h"
#include "game/battle/flight/effects/PlaneMotion.h"

/// Shows the air that streams past the player's plane, faster and more of it when he flies faster.
class AirFlowControl : public engine::Component {
public:
    engine::Vector3 minVelocity{0, 0, -30};
    engine::Vector3 maxVelocity{0, 0, -90};
    engine::Vector3 normalVelocity{0, 0, -60};

    void OnCreated() override;
    void Update() override;

private:
    const engine::Vector3& Velocity() const;

    engine::Ref<PlaneMotion> _motion;
    engine::Ref<engine::ParticleRenderer> _renderer;
    engine::Ref<engine::ParticleSystem> _emitter;
    float _normalRate = 0;  // streaks in a second
};
