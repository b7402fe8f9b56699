#pragma once

namespace engine {

class Control;
class SceneObject;

/// Sends the events of touches to the elements of the UI.
class Pointers {
public:
    /// Runs as a part of the frame's input. A press first selects an object, then the handlers run.
    static void Handle();
    static void Reset();

    /// Whether a finger that has pressed this element is still down. The element may have been hidden
    /// meanwhile.
    static bool IsHeld(const SceneObject* element);
    /// For an element that is back: fingers and keys that hold it press it once more, and so do those that
    /// came down at its place when it was hidden.
    static void PressAgain(SceneObject* element);
    /// The control under the mouse that can be used; none after a finger has touched the screen.
    static Control* Hovered();
};

}  // namespace engine
