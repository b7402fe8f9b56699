#pragma once

#include "engine/scene/SceneObject.h"

/// Turns its object in the close-up, if the player wants that, and back when it ends.
class RotatePlane : public engine::Component {
public:
    float rotateSpeed = -30;  // degrees a second
    float returnTime = 0.5f;

    void OnCreated() override;
    void OnDestroyed() override;
    void Update() override;

private:
    void OnMainUICloseUpUpdate(bool entering);

    bool _isCloseUp = false;
};
