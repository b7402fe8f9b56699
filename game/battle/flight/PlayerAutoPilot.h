#pragma once

#include "engine/maths/Vector3.h"
#include "engine/scene/Component.h"

/// Brings the player back who leaves the battlefield. It brings nobody back yet.
class PlayerAutoPilot : public engine::Component {
public:
    /// The middle of the battlefield.
    static constexpr engine::Vector3 CenterPoint{0, 1500, 0};

    bool IsAutoPiloting = false;
};
