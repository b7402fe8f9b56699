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
    Hover,  // the mouse moves while its left button is up
    Wheel,
    KeyDown,
    KeyUp,
    KeyRepeat,  // a key is held, and means the same again to who types
    Text,
    Composing,  // the word that is being typed has changed; it is empty when it is finished or broken off
    Tilt
};

/// An event of an input device. The mouse's left button is the touch of finger 0; the right one is a key, and
/// so is the left one while the right one is held.
struct InputEvent {
    /// From here on fingers are none: keys stand for them.
    static constexpr int FirstKeyFinger = 1000;

    InputKind kind;
    int finger = 0;
    Vector2 position;  // of touches and of the mouse: pixels from the bottom left
    float wheel = 0;   // notches, away from the user
    Text text;  // the key's name: "A", "Space", "Escape", "Left", "Right Mouse"; or the characters typed
    // For acceleration, in gravity units: along the screen's right, up and away from its face.
    Vector3 tilt;
};

}  // namespace engine
