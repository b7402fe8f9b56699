#pragma once

#include "engine/scene/SceneObject.h"

/// Lets a cloud drift over the world map, always on the same way. Ships do it too.
class UIMapCoudMoving : public engine::Component {
public:
    engine::Vector3 way;  // a second, in the parent's units
    /// How far from the middle it turns up again on the other side.
    float reach = 48;

    void Update() override;
};
