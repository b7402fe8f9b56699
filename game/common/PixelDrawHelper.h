#pragma once

#include "engine/maths/Color.h"
#include "engine/maths/Rect.h"
#include "engine/maths/Vector3.h"
#include "engine/render/Material.h"

/// Draws onto the finished picture immediately, in pixels from the screen's bottom left corner. Listeners of
/// Camera::Drawn use it.
class PixelDrawHelper {
public:
    using Vector3 = engine::Vector3;

    static void DrawLine(const Vector3& start, const Vector3& end, engine::Material* mat,
                         const engine::Color& color);
    /// For scripts.
    static void DrawRect(const engine::Rect& rect, engine::Material* mat, const engine::Color& color);
    /// A plus sign as large as the rectangle.
    static void DrawRectCross(const engine::Rect& rect, engine::Material* mat, const engine::Color& color);
    static void DrawCross(const Vector3& start1, const Vector3& end1, const Vector3& start2,
                          const Vector3& end2, engine::Material* mat, const engine::Color& color);
    /// For scripts.
    static void DrawSolidCircle(const Vector3& center, float radius, engine::Material* mat,
                                const engine::Color& color);
};
