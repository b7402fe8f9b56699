#pragma once

#include "engine/scene/SceneObject.h"

/// Turns its object about an axis of its own, as a propeller does.
class Spinner : public engine::Component {
public:
    float speed = 1500;  // degrees a second
    engine::Vector3 axis = engine::Vector3::Forward;

    void Update() override;
};
