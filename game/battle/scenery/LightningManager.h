#pragma once

#include "engine/assets/Template.h"
#include "engine/audio/AudioSource.h"
#include "engine/render/Environment.h"
#include "engine/render/SpriteRenderer.h"
#include "engine/scene/SceneObject.h"

/// A thunderstorm: now and then a bolt strikes far ahead of the camera and lights the sky.
class LightningManager : public engine::Component {
public:
    engine::Ref<engine::Template> LightningBolt;  // its sprites shine with the flash
    engine::Ref<engine::Environment> air;
    float LightningFlashLength = 0.15f;  // seconds at its brightest
    float MinIntensity = 1;
    float MaxIntensity = 1.5f;
    engine::Ref<engine::AudioSource> SoundComponent;
    std::vector<engine::Ref<engine::Sound>> ThunderClips;

    void Start() override;
    void Update() override;

private:
    void LightningInvoke();
    void RandomPosition();
    engine::Routine Lightning();
    void Flash(float intensity);
    void PlayThunderSound();
    void OnGameOver();
    engine::Routine FadeOutSound();

    engine::Ref<engine::SceneObject> _bolt;
    std::vector<engine::Ref<engine::SpriteRenderer>> _lights;
    // The scene's light between two strikes.
    engine::Color _skyLight;
    engine::Color _groundLight;

    engine::Vector3 _lightningPosition = {0, 2000, 0};
    bool _lightning = false;
    int _count = 0;  // seconds since the storm began
    int _nexLightningTime = 5;
    double _lastRandomTime = 0;
    double _lastLightningTime = 0;
};
