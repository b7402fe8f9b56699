#pragma once

#include "engine/render/ObjectRenderer.h"

/// how visible the water between the drops is
class ShowerEffect : public engine::Component {
public:
    float alpha = 0.03f;  // how bright the drops are
    float intensity = 1;  // how much the drops shine
    float scrollSpeed = 0.5f;

    void Start() override;
    void Update() override;

private:
    engine::Ref<engine::Material> mat;
    float scrollPos = 0;
};
