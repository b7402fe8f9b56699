#pragma once

#include "engine/ui/Rectangle.h"

namespace engine {

/// A key stands for a finger on this element: while it is held, the finger touches the element's middle. Keys
/// do nothing that a finger couldn't: elements that are hidden or lie below another page are not touched.
/// When several elements have the same key, it touches the foremost one. While a text field is edited, all
/// keys belong to it.
class KeyFinger : public Component {
public:
    Text key;
    /// Another key that does the same. Hints name the first one.
    Text otherKey;
    /// When set, the finger moves that far before it is lifted, in units of the canvas.
    Vector2 stroke;

    /// Touches the element with its keys that were pressed while it could not be touched, and are still held.
    void TouchIfHeld();

    /// Runs as a part of the frame's input.
    static void Handle();
    /// Whether a key that went down in this frame touches an element, or belongs to a text field.
    static bool HasTaken(std::string_view key);
    /// The element that this key would touch now; none when there is none.
    static KeyFinger* Find(std::string_view key);
    /// Whether any element has this key, even if it can't be touched at this moment: its page may be closing,
    /// or lie below another one.
    static bool IsKnown(std::string_view key) { return !All(key).empty(); }
    /// Touches the element for a moment, though its key is not pressed.
    void Tap();
    static void Reset();

private:
    /// The elements with this key, the foremost first.
    static std::vector<KeyFinger*> All(std::string_view key);
    static bool Touch(std::string_view key);
    bool CanBeTouched() const;
};

}  // namespace engine
