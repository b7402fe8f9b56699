#pragma once

#include "engine/scene/Component.h"

/// Flies its object through the scene: W, A, S and D move it, the arrow keys turn it. For scripts.
class KeyboardMove : public engine::Component {
public:
    float Speed = 200;       // units a second
    float RotateSpeed = 40;  // degrees a second

    void Update() override;
};
