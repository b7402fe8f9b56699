#pragma once

#include "engine/maths/Rect.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Canvas.h"

/// The stick on the screen. It is steered by the finger that has landed near it, until that finger is lifted,
/// and otherwise by the keys that steer. A thumb may rest there while the stick is hidden.
class TouchJoyStick : public engine::Component {
public:
    static constexpr int InvalidFingerIdx = -100;

    /// What the finger moves; it hangs on the middle.
    engine::Ref<engine::Rectangle> Front;
    /// How far from the screen's edges a finger may land, as a part of the screen's width.
    float FixPositionScale = 0.2f;
    /// How far a finger moves for the full output, and how far the knob follows. In units of the canvas.
    float Radius = 170;
    float SpriteRadius = 150;

    /// Where a finger may land, in pixels.
    engine::Rect RestrictRect;
    /// Where the stick is, in radians like the tilt of a device: x to the right, y down.
    engine::Vector2 Output;

    void OnCreated() override;
    void OnDisabled() override { ResetStick(); }

    /// Reads the fingers. ControlInputMgr calls it at the beginning of its frame, whichever of the two was
    /// switched on first.
    void Follow();

private:
    void UpdateRect();
    void InputTouch();
    void FindFinger();
    engine::Vector2 GetTotalMove(const engine::Vector2& screenPosition) const;
    void MoveStick(const engine::Vector2& move);
    void ResetStick();

    int _fingerId = InvalidFingerIdx;
    engine::Ref<engine::Canvas> _canvas;
};
