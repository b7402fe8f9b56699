#pragma once

#include <string_view>
#include <vector>

#include "engine/render/ParticleSystem.h"
#include "engine/scene/SceneObject.h"

/// A burning piece of a plane. It falls, fades and goes back to its pool.
class PlaneDebris : public engine::Component {
public:
    /// The pieces of the player's own plane, which is nearer to the camera, are larger, and fall sooner.
    void StartMove(std::string_view poolName, const engine::Vector3& startSpeed, bool isOnPlayer);

    void OnCreated() override;
    void Update() override;

private:
    struct Part {
        engine::Ref<engine::ParticleSystem> particles;
        float minSize;
        float maxSize;
    };

    void SetAlpha(float alpha);
    void SetSize(float sizeScale);

    std::vector<Part> _parts;  // with the sizes that they have in the template
    std::string_view _poolName;
    engine::Vector3 _speed;
    float _vertAcc = 0;
    float _sustain = 0;
    double _startTime = 0;
};
