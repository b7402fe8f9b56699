#pragma once

#include "engine/render/Material.h"
#include "engine/scene/SceneObject.h"

/// Makes everything below its object part of the terrain: planes crash into it, and shots end there.
class SolidGround : public engine::Component {
public:
    engine::Ref<engine::Material> material;  // used for all parts; without one, each part keeps its own
    bool isMirrored = true;                  // whether the sea mirrors it

    /// Adds the colliders before the scene opens, so that workers can sort the triangles first.
    void OnFilled() override;
};
