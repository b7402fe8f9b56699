#pragma once

#include "engine/ui/Rectangle.h"

namespace engine {

/// A key stands for a finger on this element: while it is held, the finger touches the element's middle. Keys
/// do nothing that a finger couldn't: elements that are hidden or lie below another page are not touched. The
/// keys of a text field that is being edited belong to the field.
class KeyFinger : public Component {
public:
    /// When several elements can be touched with the same key, the first one in the tree is.
    Text key;
    /// When set, the finger moves that far before it is lifted, in units of the canvas.
    Vector2 stroke;

    /// Runs as a part of the frame's input.
    static void Handle();
    /// Whether a key that went down in this frame touches an element, or belongs to a text field.
    static bool HasTaken(std::string_view key);
    static void Reset();

private:
    static KeyFinger* FindTouched(std::string_view key);
    bool CanBeTouched() const;
};

}  // namespace engine
