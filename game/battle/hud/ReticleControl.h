#pragma once

#include "engine/scene/Component.h"

/// Lies where the shots of the player's cannon go.
class ReticleControl : public engine::Component {
public:
    /// Of the targets that one usually shoots at: those nearer are hit a little below the reticle, since the
    /// camera is above the guns.
    float Distance = 600;

    void LateUpdate() override;
};
