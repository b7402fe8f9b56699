#pragma once

#include "engine/render/Material.h"
#include "engine/scene/SceneObject.h"

/// Puts clouds around the middle of the scene, all facing it.
class CloudField : public engine::Component {
public:
    std::vector<engine::Ref<engine::Material>> clouds;
    int count = 24;
    int seed = 5;
    float nearest = 3500;
    float farthest = 8000;
    float lowest = 250;
    float highest = 1500;
    float minWidth = 900;
    float maxWidth = 2600;

    void Start() override;

private:
    void AddCloud(engine::Material* material, const engine::Vector3& place, float width);
};
