#pragma once

#include "engine/core/PerRun.h"
#include "engine/maths/Vector3.h"

/// How the player steers by tilting the device, measured from the pose in which he held it when the battle
/// began. All angles are radians: x to the right, y with the upper edge away from him, which lowers the nose.
class FlightAcceleration {
public:
    static const engine::Vector3& currentAcceleration() { return _state->current; }
    /// The tilt that steers fully. The stick's output has the same limits.
    static const engine::Vector3& maxAcceleration() { return _state->max; }
    static void SetMaxAcceleration(const engine::Vector3& angles) { _state->max = angles; }

    /// Reads the device's tilt anew in each frame of the flight.
    static void OnUpdate() { _state->current = getFighterAcceleration(); }
    /// Makes the device's present pose the neutral one, in which the plane flies straight on.
    static void setNeutralVector();

private:
    struct State {
        engine::Vector3 current;
        engine::Vector3 max = {0.4144478f, 0.4144478f, 0};
        // The device's axes in the neutral pose. Without them nothing steers.
        engine::Vector3 ax;
        engine::Vector3 az;
    };

    static engine::Vector3 getFighterAcceleration() { return ClampAccelerator(getAccelerator2()); }
    static engine::Vector3 getAccelerator2();
    static engine::Vector3 ClampAccelerator(const engine::Vector3& angles);

    inline static engine::PerRun<State> _state;
};
