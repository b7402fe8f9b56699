#pragma once

#include "engine/render/Camera.h"
#include "engine/render/MeshRenderer.h"

namespace engine {

/// Draws the world upside down for its object, a sea or a polished floor, as the main camera sees it.
class GroundMirror : public Component {
public:
    int width = 512;
    int height = 288;
    float level = 0;
    /// The layers that are mirrored, as a mask.
    int layerMask = 1;

    void Start() override;
    void LateUpdate() override;

private:
    Ref<MeshRenderer> _ground;
    Ref<Camera> _mirror;
};

}  // namespace engine
