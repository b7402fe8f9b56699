#pragma once

#include "engine/input/Input.h"

/// Presses a key or lets it go, unless it is so already.
inline void HoldKey(const engine::Text& key, bool isHeld) {
    if (engine::Input::IsKeyDown(key) == isHeld) return;
    const auto kind = isHeld ? engine::InputKind::KeyDown : engine::InputKind::KeyUp;
    engine::Input::Feed({.kind = kind, .text = key});
}

/// Pushes the stick with keys: to the right, and up.
inline void SteerWithKeys(const engine::Vector2& push) {
    HoldKey("D", push.x > 0), HoldKey("A", push.x < 0);
    HoldKey("W", push.y > 0), HoldKey("S", push.y < 0);
}
