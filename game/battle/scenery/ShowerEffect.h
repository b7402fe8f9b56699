#pragma once

#include "engine/render/ObjectRenderer.h"

/// Rain on the window through which the player sees the battle: drops that the wind drives to its edges. The
/// MeshRenderer beside it lies before the weather's camera.
class ShowerEffect : public engine::Component {
public:
    int drops = 260;
    float alpha = 0.03f;  // how much one sees of a drop where it is flat
    float intensity = 1;  // how much the drops shine
    float scrollSpeed = 0.5f;

    void Start() override;
    void Update() override;

private:
    engine::Ref<engine::Material> mat;
    float scrollPos = 0;
};
