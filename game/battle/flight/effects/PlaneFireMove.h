#pragma once

#include "engine/scene/Component.h"

/// A burning piece of a plane that burst. It flies off any way and falls.
class PlaneFireMove : public engine::Component {
public:
    void OnEnabled() override;
    void Update() override;
    /// Back to its place for the next plane.
    void OnDisabled() override;

private:
    float _speed = 100;
};
