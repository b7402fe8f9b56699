#pragma once

#include "engine/scene/SceneObject.h"

/// Turns its object while the player looks closely at the plane.
class RotatePlane : public engine::Component {
public:
    float rotateSpeed = -30;  // degrees a second

    void OnCreated() override;
    void OnDestroyed() override;
    void Update() override;

private:
    void OnMainUICloseUpUpdate(bool entering) { _isCloseUp = entering; }

    bool _isCloseUp = false;
};
