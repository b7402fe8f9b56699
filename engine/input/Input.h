#pragma once

#include <vector>

#include "engine/input/InputEvent.h"

namespace engine {

enum class TouchPhase { Began, Moved, Stationary, Ended, Cancelled };

/// A finger on the screen, or the mouse while its button is down. Positions are pixels from the bottom left.
struct Touch {
    int finger = 0;
    TouchPhase phase = TouchPhase::Began;
    Vector2 position;
    Vector2 movement;  // since the last frame
};

/// What the player did since the last frame.
class Input {
public:
    /// In the order in which the fingers came down.
    static const std::vector<Touch>& Touches();
    static const Touch* FindTouch(int finger);

    /// The mouse, or the first finger.
    static bool PointerWentDown();
    /// Also of a mouse that is not pressed.
    static Vector2 PointerPosition();
    /// Of a finger; one that is not down has the pointer's.
    static Vector2 PointerPosition(int finger);
    /// In notches, away from the player.
    static float Wheel();

    /// By names such as "A", "Space", "Left"; the back key of phones is "Escape".
    static bool KeyWentDown(std::string_view key);
    static bool KeyWentUp(std::string_view key);
    static bool IsKeyDown(std::string_view key);
    /// This frame's events in their order, for text fields.
    static const std::vector<InputEvent>& Events();

    /// How the device is held, in gravity units: along the screen's right, up, and away from its face.
    /// Devices without a sensor are tilted with the arrow keys, from the middle pose.
    static const Vector3& Acceleration();

    /// From the window, or from tests: takes effect with the next frame.
    static void Feed(const InputEvent& event);
    static void BeginFrame(float seconds);
    static void Reset();
};

}  // namespace engine
