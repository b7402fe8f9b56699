#pragma once

#include "engine/scene/SceneObject.h"

/// Turns its object during the close-up if the player wants that, and back at its end.
class RotatePlane : public engine::Component {
public:
    float rotateSpeed = -30;  // in degrees a second
    float returnTime = 0.5f;

    void OnCreated() override;
    void Update() override;

private:
    void OnMainUICloseUpUpdate(bool entering);

    bool _isCloseUp = false;
};
