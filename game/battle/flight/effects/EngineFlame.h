#pragma once

#include "engine/render/ParticleRenderer.h"
#include "game/battle/flight/effects/PlaneMotion.h"

/// The flame of an engine: long and bright when the plane speeds up, a glow when it slows down. Opacities are
/// from 0 to 1.
class EngineFlame : public engine::Component {
public:
    float normalAlpha = 0.27f;
    float speedUpAlpha = 0.39f;
    float speedDownAlpha = 0.16f;
    // Says how its particles leave the nozzle.
    engine::Vector3 maxEmitterLocalVelocity{0, 0, -15};
    engine::Vector3 normalEmitterLocalVelocity{0, 0, -10};
    engine::Vector3 minEmitterLocalVelocity{0, 0, -2};
    engine::Vector3 speedUpEmitterRndVelocity{2, 2, 0};
    /// By how much a particle grows during its life: the player sees the flame from behind, and not how long
    /// it is.
    float speedUpGrowth = 2;

    void OnCreated() override;
    void Update() override;
    void OnDisabled() override;

    /// Gives the flame the colour of the plane's nature, and its faintest and strongest opacity.
    void ResetColor(const engine::Color& color, float min, float max);
    /// Gives the flame the size for this state at once.
    void SetEmitterLocalVelocity(SpeedStatus status);
    /// Lets the flame grow or shrink to the size for this state.
    void ChangeSpeedStatus(SpeedStatus status);

private:
    void Aim(float alpha, const engine::Vector3& velocity, float seconds);
    void Spread(bool isSpeedUp);
    void Tint();

    engine::Ref<PlaneMotion> _motion;
    engine::Ref<engine::ParticleRenderer> _renderer;
    engine::Ref<engine::ParticleSystem> _emitter;
    engine::Color _color{1, 1, 1, 1};
    SpeedStatus _speedStatus = SpeedStatus::None;
    float _alpha = 1;
    float _targetAlpha = 1;
    float _alphaChangeVelocity = 0;
    engine::Vector3 _targetVelocity;
    engine::Vector3 _velocityChange;
    float _velocityTime = 0.02f;
    float _growth = 1;  // with usual speed
};
