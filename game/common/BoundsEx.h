#pragma once

#include "engine/maths/Bounds.h"
#include "engine/render/Camera.h"
#include "engine/render/DebugDraw.h"

/// Whether boxes can be seen. `leftex`, `rightex`, `downex` and `upex` move the picture's edges right and up,
/// in halves of the picture. For scripts.
class BoundsEx {
public:
    /// Beyond which sides of the picture a point lies, one bit for each; 0 when the camera can see it.
    static int ComputeOutCode(const engine::Vector4& pos, const engine::Matrix4& projection) {
        return ComputeOutCodeEx(pos, projection, 0, 0, 0, 0);
    }
    static int ComputeOutCodeEx(const engine::Vector4& pos, const engine::Matrix4& projection, float leftex,
                                float rightex, float downex, float upex);

    /// May answer true for a box beside a corner of the picture.
    static bool IsBoundsInCamera(const engine::Bounds& bounds, const engine::Camera& camera) {
        return IsBoundsInCameraEx(bounds, camera, 0, 0, 0, 0);
    }
    static bool IsBoundsInCameraEx(const engine::Bounds& bounds, const engine::Camera& camera, float leftex,
                                   float rightex, float downex, float upex);
    /// Draws the box's edges in this frame.
    static void DrawBounds(const engine::Bounds& bounds, const engine::Color& color) {
        engine::DebugDraw::Box(bounds.center, bounds.Size(), color);
    }
    static bool IsBoundsContainsAnotherBounds(const engine::Bounds& bounds, const engine::Bounds& compareTo);
};
