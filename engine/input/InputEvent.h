#pragma once

#include "engine/core/Text.h"
#include "engine/maths/Vector2.h"
#include "engine/maths/Vector3.h"

namespace engine {

enum class InputKind {
    TouchDown,
    TouchMove,
    TouchUp,
    TouchCancel,
    Hover,  // the mouse moves while its left button does not touch the screen
    Wheel,
    KeyDown,
    KeyUp,
    KeyRepeat,  // a key is held, and means the same again to who types
    Text,
    Composing,  // the word that is being typed has changed; it is empty when it is finished or broken off
    Tilt
};

/// An event of an input device. The mouse's left button is the touch of finger 0, and its right one a key.
/// The left one is a key, too, where it touches no element, and everywhere while the mouse steers.
struct InputEvent {
    static constexpr int Mouse = 0;
    static constexpr const char* LeftButton = "Left Mouse";
    static constexpr const char* RightButton = "Right Mouse";
    /// From here on fingers are none: keys stand for them.
    static constexpr int FirstKeyFinger = 1000;

    InputKind kind;
    int finger = 0;
    Vector2 position;  // of touches and of the mouse: pixels from the bottom left
    Vector2 movement;  // of the mouse, in pixels: it goes on where the pointer can't
    float wheel = 0;   // notches, away from the user
    // The characters typed, or the key's name: "Space", "Escape", "Left", "Right Mouse". Keys for characters
    // are called by their places: "W" is above "S" on every keyboard.
    Text text;
    // For acceleration, in gravity units: along the screen's right, up and away from its face.
    Vector3 tilt;
};

}  // namespace engine
