#pragma once

#include "engine/scene/SceneObject.h"

/// Turns a propeller while it is visible. On the ground the engine runs slowly and fast in turns; in the air
/// it always runs fast.
class PropellerRotate : public engine::Component {
public:
    float rotateSpeed = 60;  // in degrees a second
    float lowSpeedTime = 6;
    float highSpeedTime = 8;
    bool isLowSpeedRotate = true;

    void Update() override;
    void OnBecameVisible() override { _isSeen = true; }
    void OnBecameInvisible() override { _isSeen = false; }

private:
    /// Switches between slow and fast, and begins with this speed.
    void Switch(float speed);

    float _rotateTime = 0;
    bool _isSeen = false;
};
