#pragma once

#include "engine/scene/SceneObject.h"

/// Lets a cloud or a ship move over the world map, always on the same way.
class UIMapCoudMoving : public engine::Component {
public:
    engine::Vector3 way;  // distance in a second, in the parent's units
    /// At this distance from the middle it returns to the other side.
    float reach = 48;

    void Update() override;
};
