#pragma once

#include <array>

#include "engine/maths/Vector2.h"
#include "engine/maths/Vector3.h"

namespace engine {

/// Stands in for the thumb on a stick, and for the hands that tilt a device: W, A, S and D or the arrow keys
/// push it, and so does the mouse while Input::IsMouseSteering().
class KeyStick {
public:
    /// The keys in the order up, left, down, right.
    using Keys = std::array<const char*, 4>;
    static constexpr Keys Letters{"W", "A", "S", "D"};
    static constexpr Keys Arrows{"Up", "Left", "Down", "Right"};

    /// Moves on for so many seconds. From the middle to the end it takes a moment, so a short press steers a
    /// little.
    void Follow(float seconds);

    /// How far it is pushed: to the right and up, each from -1 to 1.
    Vector2 Push() const;
    /// What the sensor of a device would tell that is tilted so far.
    Vector3 Acceleration() const;

private:
    void FollowMouse();

    Vector2 _ofKeys;
    Vector2 _ofMouse;
};

}  // namespace engine
