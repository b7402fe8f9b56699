#pragma once

#include "engine/render/Camera.h"

/// Draws the world upside down for the sea of its object, as the main camera would see it there.
class SeaMirror : public engine::Component {
public:
    int width = 512;
    int height = 288;
    float level = 0;
    /// Layers that the sea mirrors.
    int layerMask = 1;

    void Start() override;
    void LateUpdate() override;

private:
    engine::Ref<engine::Camera> _seen;
    engine::Ref<engine::Camera> _mirror;
};
