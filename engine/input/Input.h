#pragma once

#include <optional>
#include <vector>

#include "engine/core/Callable.h"
#include "engine/input/InputEvent.h"
#include "engine/maths/Rect.h"

namespace engine {

enum class TouchPhase { Began, Moved, Stationary, Ended, Cancelled };

/// A finger on the screen, or the mouse while its button is down. Positions are pixels from the bottom left.
struct Touch {
    int finger = 0;
    TouchPhase phase = TouchPhase::Began;
    Vector2 start;  // where it went down
    Vector2 position;
    Vector2 movement;  // since the last frame

    bool IsDown() const { return phase != TouchPhase::Ended && phase != TouchPhase::Cancelled; }
};

/// What the player did since the last frame.
class Input {
public:
    /// The present touches, in the order in which the fingers came down.
    static const std::vector<Touch>& Touches();
    static const Touch* FindTouch(int finger);

    /// Whether the mouse's button or the first finger went down in this frame.
    static bool PointerWentDown();
    /// The place of the mouse, pressed or not, or of the first finger.
    static Vector2 PointerPosition();
    /// The place of a finger, or that of the pointer when the finger is not down.
    static Vector2 PointerPosition(int finger);
    /// Whether the last touch began shortly after another one had begun or ended. Who taps so fast has not
    /// yet noticed what appeared meanwhile.
    static bool IsTappingFast();
    /// How far the wheel was turned in this frame, in notches away from the player.
    static float Wheel();

    /// Keys have names such as "A", "Space", "Left"; the back key of phones is "Escape".
    static bool KeyWentDown(std::string_view key);
    static bool IsKeyDown(std::string_view key);
    /// This frame's events in their order, for text fields.
    static const std::vector<InputEvent>& Events();

    /// Where the player types on the screen, in pixels: the device shows its keyboard, and offers the
    /// characters of Chinese, Japanese and Korean there. None while he types nowhere.
    static const std::optional<Rect>& TypingPlace();
    static void SetTypingPlace(const std::optional<Rect>& place);

    /// Whether the player has a keyboard in front of him, or touches the screen: what he used last, and
    /// before that what devices of this kind have. The mouse counts as a part of the keyboard.
    static bool HasKeyboard();
    /// What the player's keyboard shows on a key: "Z" on a French one for "W".
    static Text PrintedOn(std::string_view key);
    static void SetKeyboard(const Callable<Text(std::string_view)>& printedOn);
    /// Where the keys or the mouse push a stick: to the right and up, each from -1 to 1. See KeyStick.
    static Vector2 KeyPush();
    /// Whether the mouse pushes that stick now, and points at nothing. MouseStick decides it.
    static bool IsMouseSteering();
    static void LetMouseSteer(bool steers);

    /// Whether the device has told how it is held.
    static bool HasSensor();
    /// How the device is held, in gravity units: along the screen's right, up, and away from its face.
    /// Devices without a sensor are tilted with the keys that steer, from the middle pose.
    static const Vector3& Acceleration();
    /// The acceleration without the effect of keys: the pose in which the player holds the device.
    static Vector3 RestAcceleration();

    /// Takes an event of the window, or of a test. It shows in the next frame.
    static void Feed(const InputEvent& event);
    /// Takes an event that follows from others of this frame.
    static void Add(const InputEvent& event);
    static void BeginFrame(float seconds);
    static void Reset();
};

}  // namespace engine
