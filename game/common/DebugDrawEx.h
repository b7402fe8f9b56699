#pragma once

#include "engine/maths/Color.h"
#include "engine/render/Camera.h"

/// Draws the space that a camera sees as lines, for one frame. For scripts.
class DebugDrawEx {
public:
    static void DrawViewFrustum(const engine::Camera& camera, const engine::Color& color) {
        DrawViewFrustumEx(camera, 0, 0, 0, 0, color);
    }
    /// Draws it with the picture's edges moved as in BoundsEx.
    static void DrawViewFrustumEx(const engine::Camera& camera, float leftex, float rightex, float downex,
                                  float upex, const engine::Color& color);
};
