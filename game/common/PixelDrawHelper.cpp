/*
 * Builds lines, rectangles and a filled circle as lists of points and hands them to DebugDraw.
 * Lines go as pairs of points, so a cross is four points; filled shapes go as groups of four
 * corners, in order round the edge.
 */
#include "game/common/PixelDrawHelper.h"

#include "engine/render/DebugDraw.h"

using namespace engine;

void PixelDrawHelper::DrawLine(const Vector3& start, const Vector3& end, Material* mat, const Color& color) {
    DebugDraw::PixelLines(std::array{start, end}, mat, color);
}

void PixelDrawHelper::DrawRect(const Rect& rect, Material* mat, const Color& color) {
    const Vector3 corners[] = {{rect.x, rect.y, 0},
                               {rect.x, rect.Top(), 0},
                               {rect.Right(), rect.Top(), 0},
                               {rect.Right(), rect.y, 0}};
    DebugDraw::PixelQuads(corners, mat, color);
}

void PixelDrawHelper::DrawRectCross(const Rect& rect, Material* mat, const Color& color) {
    const Vector2 center = rect.Center();
    DrawCross({rect.x, center.y, 0}, {rect.Right(), center.y, 0}, {center.x, rect.y, 0},
              {center.x, rect.Top(), 0}, mat, color);
}

void PixelDrawHelper::DrawCross(const Vector3& start1, const Vector3& end1, const Vector3& start2,
                                const Vector3& end2, Material* mat, const Color& color) {
    DebugDraw::PixelLines(std::array{start1, end1, start2, end2}, mat, color);
}

void PixelDrawHelper::DrawSolidCircle(const Vector3& center, float radius, Material* mat,
                                      const Color& color) {
    constexpr int Strips = 90;
    std::vector<Vector3> corners;
    // Adds the two ends of a horizontal chord. Places 0 to 90 give angles from 0 to Pi: at 0 the
    // chord is a point at center.y - radius, at 45 it is 2 * radius wide through the center, and
    // at 90 it is a point at center.y + radius.
    const auto addChord = [&](int place, float side) {
        const float angle = Pi * static_cast<float>(place) / Strips;
        const Vector3 half(radius * std::sin(angle) * side, 0, 0);
        const Vector3 middle = center + Vector3(0, -radius * std::cos(angle), 0);
        corners.insert(corners.end(), {middle - half, middle + half});
    };
    for (int strip = 0; strip < Strips; ++strip) {
        // The second chord is added from the other side, so that the four corners go round the
        // strip instead of crossing over. Neighbouring strips share a chord, which leaves no gap;
        // 90 strips make 360 corners.
        addChord(strip, 1);
        addChord(strip + 1, -1);
    }
    DebugDraw::PixelQuads(corners, mat, color);
}
