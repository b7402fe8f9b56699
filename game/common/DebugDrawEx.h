#pragma once

#include "engine/maths/Color.h"
#include "engine/render/Camera.h"

/// Shows what a camera sees as a frame of lines, for one frame.
class DebugDrawEx {
public:
    static void DrawViewFrustum(const engine::Camera& camera, const engine::Color& color) {
        DrawViewFrustumEx(camera, 0, 0, 0, 0, color);
    }
    /// With the picture's edges moved as BoundsEx does.
    static void DrawViewFrustumEx(const engine::Camera& camera, float leftex, float rightex, float downex,
                                  float upex, const engine::Color& color);
};
