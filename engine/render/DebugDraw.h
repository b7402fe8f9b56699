#pragma once

#include <span>

#include "engine/maths/Color.h"
#include "engine/maths/Matrix4.h"

namespace engine {

class DrawList;
class Material;
struct View;

/// Draws lines and marks that help to find a fault.
class DebugDraw {
public:
    /// Draws a line in the world, which every camera shows in this frame.
    static void Line(const Vector3& from, const Vector3& to, const Color& color);
    static void Box(const Vector3& middle, const Vector3& size, const Color& color);
    /// Draws the edges of a box. The matrix leads from the box into the world; it can also be the inverse of
    /// a projection.
    static void Frame(const Vector3& low, const Vector3& high, const Matrix4& toWorld, const Color& color);

    /// Draws immediately and over the picture, in pixels from the screen's bottom left corner: a line for
    /// every two points, or a rectangle for every four.
    static void PixelLines(std::span<const Vector3> points, Material* material, const Color& color);
    static void PixelQuads(std::span<const Vector3> points, Material* material, const Color& color);

private:
    friend class Drawing;

    static void AddLines(DrawList& list, const View& view);
    static void Clear();
};

}  // namespace engine
