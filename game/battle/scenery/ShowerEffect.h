#pragma once

#include "engine/render/ObjectRenderer.h"

/// Rain on the window through which the player sees the battle. The renderer beside it lies before the
/// weather's camera: so the picture need not be drawn twice.
class ShowerEffect : public engine::Component {
public:
    float alpha = 0.03f;  // how much water there is between the drops
    float intensity = 1;  // how much the drops shine
    float scrollSpeed = 0.5f;

    void Start() override;
    void Update() override;

private:
    engine::Ref<engine::Material> mat;
    float scrollPos = 0;
};
