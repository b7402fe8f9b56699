#pragma once

#include "engine/scene/Component.h"
#include "game/battle/units/UnitProperty.h"

/// The speed of the player's plane. Nobody changes it yet.
class SpeedControl : public engine::Component {
public:
    float playerSpeed = 180;
    bool isSpeedUp = false;

    /// The plane begins a life.
    void StartOfSpeedControl(const PlaneProperty& plane) { playerSpeed = plane.NormalSpeed; }
    float GetSpeed() const { return playerSpeed; }
};
