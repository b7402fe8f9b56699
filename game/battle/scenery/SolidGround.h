#pragma once

#include "engine/render/Material.h"
#include "engine/scene/SceneObject.h"

/// Makes everything below its object part of the terrain: planes crash into it, and shots end there.
class SolidGround : public engine::Component {
public:
    engine::Ref<engine::Material> material;  // for all of it; none leaves each part its own

    /// Before it comes to life, so that workers have sorted its triangles by then.
    void OnFilled() override;
};
