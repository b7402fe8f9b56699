/*
 * Rewrites the triangles of a graphic so that it becomes symmetric. ModifyVertices chooses the way
 * by the kind of image: filled ones stay as they are, and tiled ones with a sprite keep their
 * triangles but have the texture coordinates turned in every other tile. Everything else is
 * squeezed into the lower half of each mirrored axis and then completed by reflected copies.
 * IsMirrored tells all of these steps which axes take part.
 */
#include "game/ui/effects/Mirror.h"

using namespace engine;

namespace Lumet::UGUI::Effects {

namespace {

/// Moves a place into the lower half between `edge` and its opposite. Within the border it does not move.
float Squeezed(float place, float edge, float middle, float border) {
    // With edge 0, middle 50 and border 10, place 5 stays, 15 becomes 10 because it must not enter
    // the border, 90 becomes 45 and 100 becomes 50.
    const float half = (place + edge) / 2;
    return std::min(place - edge <= border ? place : std::max(half, edge + border), middle);
}

// Only looks for equal corners, which is what squeezing onto the middle produces. Three different
// corners on one line still count as a triangle.
bool HasNoArea(const UiVertex* triangle) {
    return triangle[0].position == triangle[1].position || triangle[1].position == triangle[2].position ||
           triangle[2].position == triangle[0].position;
}

void RemoveEmptyTriangles(UIBaseEffect::Vertices& vertices) {
    size_t kept = 0;
    for (size_t i = 0; i + 2 < vertices.size(); i += 3) {
        if (HasNoArea(&vertices[i])) continue;
        // Kept triangles move forward within the same list. As `kept` never passes `i`, no
        // triangle is overwritten before it was looked at.
        std::copy_n(&vertices[i], 3, &vertices[kept]);
        kept += 3;
    }
    vertices.resize(kept);
}

/// Adds the reflection of all vertices.
void AddReflection(UIBaseEffect::Vertices& vertices, float Vector3::* axis, float middle) {
    const size_t count = vertices.size();
    vertices.reserve(2 * count);
    // The count is taken before the loop, so the copies added here are not reflected again.
    for (size_t i = 0; i < count; ++i) {
        UiVertex reflected = vertices[i];
        // With the middle at 50, 20 becomes 80. What lies on the middle stays there, so both
        // halves meet without a gap.
        reflected.position.*axis = 2 * middle - reflected.position.*axis;
        vertices.push_back(reflected);
    }
}

/// Whether the middle of a triangle lies in an odd tile, counted from the edge.
bool IsInOddTile(const UiVertex* triangle, float Vector3::* axis, float edge, float tile) {
    const auto [low, high] =
        std::minmax({triangle[0].position.*axis, triangle[1].position.*axis, triangle[2].position.*axis});
    // Corners can lie on the line between two tiles, so the middle decides. With edge 0 and tiles
    // of 64, a triangle from 64 to 128 has its middle at 96, which is in tile 1.
    return static_cast<int>(std::floor(((low + high) / 2 - edge) / tile)) % 2 == 1;
}

}  // namespace

bool Mirror::IsMirrored(LayoutAxis axis) const {
    return _mirrorType == MirrorType::Quarter ||
           _mirrorType == (axis == LayoutAxis::Horizontal ? MirrorType::Horizontal : MirrorType::Vertical);
}

void Mirror::SetNativeSize() {
    auto* image = dynamic_cast<Image*>(Target());
    if (!image || !image->ShownSprite()) return;
    image->SetNativeSize();
    Rectangle* frame = image->Frame();
    // A quarter of 100 by 50 becomes 200 by 100.
    frame->SetSizeDelta(frame->SizeDelta() * Vector2(IsMirrored(LayoutAxis::Horizontal) ? 2 : 1,
                                                     IsMirrored(LayoutAxis::Vertical) ? 2 : 1));
    MarkVerticesDirty();
}

void Mirror::ModifyVertices(Vertices& vertices) {
    const auto* image = dynamic_cast<Image*>(Target());
    if (image && image->Kind() == ImageKind::Filled) return;
    if (image && image->Kind() == ImageKind::Tiled && image->ShownSprite())
        return DrawTiled(vertices, *image);
    const bool isSliced = image && image->Kind() == ImageKind::Sliced && image->HasBorder();
    DrawSimple(vertices, isSliced ? image->DrawnBorder() : Vector4::Zero);
}

void Mirror::DrawSimple(Vertices& vertices, const Vector4& border) const {
    const Rect area = Area();
    const Vector2 middle = area.Center();
    const bool isHorizontal = IsMirrored(LayoutAxis::Horizontal),
               isVertical = IsMirrored(LayoutAxis::Vertical);
    for (UiVertex& vertex : vertices) {
        Vector3& place = vertex.position;
        if (isHorizontal) place.x = Squeezed(place.x, area.x, middle.x, border.x);
        if (isVertical) place.y = Squeezed(place.y, area.y, middle.y, border.y);
    }
    // This comes before the reflections, so that empty triangles are not copied as well.
    RemoveEmptyTriangles(vertices);
    if (isHorizontal) AddReflection(vertices, &Vector3::x, middle.x);
    // For a quarter this also reflects the copies made along the other axis, which gives four
    // times the vertices.
    if (isVertical) AddReflection(vertices, &Vector3::y, middle.y);
}

void Mirror::DrawTiled(Vertices& vertices, const Image& image) const {
    const Rect area = Area(), uv = image.ShownSprite()->OuterCoordinates();
    const Vector2 tile = image.ShownSprite()->rect.Size() / image.SpritePixelsPerUnit();
    for (size_t i = 0; i + 2 < vertices.size(); i += 3) {
        UiVertex* const triangle = &vertices[i];
        const bool turnsX =
            IsMirrored(LayoutAxis::Horizontal) && IsInOddTile(triangle, &Vector3::x, area.x, tile.x);
        const bool turnsY =
            IsMirrored(LayoutAxis::Vertical) && IsInOddTile(triangle, &Vector3::y, area.y, tile.y);
        for (UiVertex& vertex : std::span(triangle, 3)) {
            // Turns the coordinate around within the sprite's own part of the texture: between 0.2
            // and 0.6, 0.3 becomes 0.5.
            if (turnsX) vertex.uv.x = uv.x + uv.Right() - vertex.uv.x;
            if (turnsY) vertex.uv.y = uv.y + uv.Top() - vertex.uv.y;
        }
    }
}

}  // namespace Lumet::UGUI::Effects
