#pragma once

#include "game/battle/flight/TouchJoyStick.h"
#include "game/common/MonoSingleton.h"

/// What the player steers with: the stick on the screen, or the tilt of the device, as he chose in the
/// settings.
class ControlInputMgr : public MonoSingleton<ControlInputMgr> {
public:
    engine::Ref<TouchJoyStick> JoyStick;
    /// This frame's steering in radians, at most FlightAcceleration::maxAcceleration: x turns right, y lowers
    /// the nose. A manoeuvre may replace it until the next frame.
    engine::Vector2 Output;

    void Update() override;

protected:
    void Construct() override {}

private:
    engine::Vector2 Read();
};
