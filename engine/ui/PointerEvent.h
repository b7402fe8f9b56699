#pragma once

#include "engine/input/InputEvent.h"
#include "engine/scene/SceneObject.h"

namespace engine {

class Camera;

/// A finger or the mouse on the UI. Positions are pixels from the bottom left of the screen.
struct PointerEvent {
    int pointerId = 0;
    Vector2 position;
    Vector2 movement;  // since the last frame
    Vector2 pressPosition;
    Ref<SceneObject> pressed;  // the element that was under the pointer when it went down
    Ref<SceneObject> hit;      // the pressed element; when the pointer goes up, the one that is under it then
    Camera* camera = nullptr;  // the camera of the pressed element's canvas, if it has one
    bool isDragging = false;

    bool IsMoving() const { return movement.SquaredLength() > 0; }
    /// Whether a key stands for the finger.
    bool IsOfKey() const { return pointerId >= InputEvent::FirstKeyFinger; }
};

// Components that react to pointers derive from these, after their component class. Each event goes to the
// nearest object, at or above the pressed element, with an active component for it.

class IPointerDown {
public:
    virtual ~IPointerDown() = default;
    virtual void OnPointerDown(const PointerEvent& event) = 0;
};
class IPointerUp {
public:
    virtual ~IPointerUp() = default;
    virtual void OnPointerUp(const PointerEvent& event) = 0;
};
/// The pointer was pressed and released on the same element, without a drag.
class IPointerClick {
public:
    virtual ~IPointerClick() = default;
    virtual void OnPointerClick(const PointerEvent& event) = 0;
};
class IBeginDrag {
public:
    virtual ~IBeginDrag() = default;
    virtual void OnBeginDrag(const PointerEvent& event) = 0;
};
class IDrag {
public:
    virtual ~IDrag() = default;
    virtual void OnDrag(const PointerEvent& event) = 0;
};
class IEndDrag {
public:
    virtual ~IEndDrag() = default;
    virtual void OnEndDrag(const PointerEvent& event) = 0;
};

}  // namespace engine
