#pragma once

#include "engine/scene/SceneObject.h"

/// Turns a propeller while somebody sees it. Its engine runs slowly and fast in turns, as on the ground; in
/// the air the fast time has no end.
class PropellerRotate : public engine::Component {
public:
    float rotateSpeed = 60;  // degrees a second
    float lowSpeedTime = 6;
    float highSpeedTime = 8;
    bool isLowSpeedRotate = true;

    void Update() override;
    void OnBecameVisible() override { _isSeen = true; }
    void OnBecameInvisible() override { _isSeen = false; }

private:
    /// Begins the other time, from a speed of its own.
    void Switch(float speed);

    float _rotateTime = 0;
    bool _isSeen = false;
};
