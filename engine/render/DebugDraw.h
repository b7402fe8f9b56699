#pragma once

#include <span>
#include <vector>

#include "engine/maths/Color.h"
#include "engine/maths/Vector3.h"
#include "engine/render/UiMesh.h"

namespace engine {

/// Lines for those who look for a fault. In the world, they are seen by every camera in this frame only.
class DebugDraw {
public:
    static void Line(const Vector3& from, const Vector3& to, const Color& color);
    static void Box(const Vector3& middle, const Vector3& size, const Color& color);

    /// At once, over the picture, in pixels from the screen's bottom left: two points a line, four a rectangle.
    static void PixelLines(std::span<const Vector3> points, const Material* material, const Color& color);
    static void PixelQuads(std::span<const Vector3> points, const Material* material, const Color& color);
};

}  // namespace engine
