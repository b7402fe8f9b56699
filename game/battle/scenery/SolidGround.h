#pragma once

#include "engine/render/Material.h"
#include "engine/scene/SceneObject.h"

/// Makes everything below its object part of the terrain: planes crash into it, and shots end there.
class SolidGround : public engine::Component {
public:
    engine::Ref<engine::Material> material;  // for all of it; none leaves each part its own

    void Start() override;
};
