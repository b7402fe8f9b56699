#pragma once

#include "engine/maths/Vector2.h"
#include "engine/maths/Vector3.h"

namespace engine {

/// Stands in for the sensor of a device that is held in both hands: the arrow keys, or W, A, S and D, tilt
/// it.
class KeyTilt {
public:
    /// The acceleration after so many more seconds.
    Vector3 Follow(float seconds);

private:
    Vector2 _angles;  // degrees: to the right, and the upper edge away from the player
};

}  // namespace engine
