#pragma once

#include <span>

#include "engine/maths/Color.h"
#include "engine/maths/Matrix4.h"

namespace engine {

class DrawList;
class Material;
struct View;

/// Lines and marks for those who look for a fault.
class DebugDraw {
public:
    /// In the world, seen by every camera in this frame.
    static void Line(const Vector3& from, const Vector3& to, const Color& color);
    static void Box(const Vector3& middle, const Vector3& size, const Color& color);
    /// The edges of a box that the matrix brings into the world; a projection's inverse does too.
    static void Frame(const Vector3& low, const Vector3& high, const Matrix4& toWorld, const Color& color);

    /// At once and over the picture, in pixels from the screen's bottom left: two points a line, four a
    /// rectangle.
    static void PixelLines(std::span<const Vector3> points, Material* material, const Color& color);
    static void PixelQuads(std::span<const Vector3> points, Material* material, const Color& color);

private:
    friend class Drawing;

    static void AddLines(DrawList& list, const View& view);
    static void Clear();
};

}  // namespace engine
