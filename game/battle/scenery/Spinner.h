#pragma once

#include "engine/scene/SceneObject.h"

/// Turns its object about its own z axis, as a propeller does.
class Spinner : public engine::Component {
public:
    float speed = 1500;  // degrees a second

    void Update() override;
};
