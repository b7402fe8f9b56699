#pragma once

#include "engine/scene/Component.h"

/// Marks where the shots of the player's cannon go.
class ReticleControl : public engine::Component {
public:
    /// How far away the targets are at which one usually shoots. Shots at nearer ones hit a little below the
    /// reticle, since the camera is above the guns.
    float Distance = 600;

    void LateUpdate() override;
};
