/*
 * Builds the mesh of an image from its sprite. Populate chooses by kind: a single quad, up to nine
 * slices around the borders, repeated tiles, or a part that grows with the fill amount. Sprite
 * lengths are in pixels and are divided by SpritePixelsPerUnit where canvas units are needed.
 * Setters only mark changes, which take effect when Graphic::Refresh runs.
 */
#include "engine/ui/Image.h"

#include <algorithm>

namespace engine {

namespace {
/// A sprite with this many pixels per unit has one unit of the canvas for each pixel.
constexpr float UnitPixels = 100;
/// The most tiles along one side, since a tiny sprite on a large element would need millions.
constexpr float MostTiles = 100;

// Cuts out a part given in fractions: for x = 10 and a width of 100, left 0.25 and right 0.75 give
// 35 to 85. It serves areas and texture coordinates alike, so both can be cut in the same way.
Rect Part(const Rect& whole, float left, float bottom, float right, float top) {
    return Rect::Between(whole.Position() + whole.Size() * Vector2(left, bottom),
                         whole.Position() + whole.Size() * Vector2(right, top));
}

/// When the borders need more room than there is, all shrink by the same factor, so that round corners stay
/// round.
Vector4 ShrunkToFit(const Vector4& border, const Vector2& space) {
    // Borders of 30 and 30 in a space of 40 are scaled by 40 / 60, to 20 each. A sum of 0 sets no
    // limit and must not be divided by.
    const float width = border.x + border.z, height = border.y + border.w;
    return border * std::min({1.0f, width > 0 ? space.x / width : 1, height > 0 ? space.y / height : 1});
}
}  // namespace

void Image::SetSprite(engine::Sprite* sprite) {
    if (_sprite == sprite) return;
    _sprite = sprite;
    MarkDirty();
}

void Image::SetSpriteInstead(engine::Sprite* sprite) {
    if (_spriteInstead == sprite) return;
    _spriteInstead = sprite;
    // Unlike SetSprite, this leaves the layout unmarked, so a swap doesn't by itself cause a new
    // layout.
    MarkVerticesDirty();
    MarkMaterialDirty();
}

Texture* Image::Picture() const {
    const engine::Sprite* sprite = ShownSprite();
    return sprite ? sprite->texture.Get() : nullptr;
}

float Image::SpritePixelsPerUnit() const {
    const engine::Sprite* sprite = ShownSprite();
    // A sprite with 200 pixels per unit gives 2, so 100 of its pixels cover 50 units of the
    // canvas. Without a sprite, 1 keeps the divisions valid.
    return sprite ? sprite->pixelsPerUnit / UnitPixels : 1;
}

bool Image::HasBorder() const {
    const engine::Sprite* sprite = ShownSprite();
    return sprite && sprite->border != Vector4::Zero;
}

void Image::SetNativeSize() {
    const engine::Sprite* sprite = ShownSprite();
    if (!sprite) return;
    // With both anchors at the same point, nothing stretches with the parent, and the size delta
    // is the whole size.
    Frame()->SetAnchorMax(Frame()->AnchorMin());
    Frame()->SetSizeDelta(sprite->rect.Size() / SpritePixelsPerUnit());
    MarkDirty();
}

float Image::PreferredSize(LayoutAxis axis) const {
    const engine::Sprite* sprite = ShownSprite();
    if (!sprite) return 0;
    const Vector4& border = sprite->border;
    // Sliced and tiled images can fill any size, so they ask only for the room of their borders.
    const Vector2 size = _kind == ImageKind::Simple || _kind == ImageKind::Filled
                             ? sprite->rect.Size()
                             : Vector2(border.x + border.z, border.y + border.w);
    return Along(size, axis) / SpritePixelsPerUnit();
}

void Image::Populate(MeshBuilder& mesh) {
    const engine::Sprite* sprite = ShownSprite();
    // Filled comes first because it also works without a sprite. AddSliced and AddTiled use the
    // sprite unchecked, so they must stay behind the test for null. A sliced image without borders
    // ends as a single quad.
    if (_kind == ImageKind::Filled)
        AddFilled(mesh);
    else if (!sprite)
        Graphic::Populate(mesh);
    else if (_kind == ImageKind::Sliced && HasBorder())
        AddSliced(mesh);
    else if (_kind == ImageKind::Tiled)
        AddTiled(mesh);
    else
        mesh.AddQuad(DrawnArea(), VertexColor(), sprite->OuterCoordinates());
}

Rect Image::DrawnArea() const {
    Rect area = Frame()->LocalRect();
    const engine::Sprite* sprite = ShownSprite();
    // The size is a divisor below, so an empty sprite keeps the full rectangle.
    if (!sprite || sprite->rect.width <= 0 || sprite->rect.height <= 0) return area;
    const Vector2 size = sprite->rect.Size();
    if (_preservesAspect && area.width > 0 && area.height > 0) {
        // The smaller factor lets the whole sprite fit: 50 x 50 in 200 x 100 is scaled by 2 to 100
        // x 100. The spare width of 100 is divided by the pivot, so 0.5 moves it 50 to the right.
        const float scale = std::min(area.width / size.x, area.height / size.y);
        const Vector2 spare = area.Size() - size * scale;
        const Vector2 corner = area.Position() + spare * Frame()->Pivot();
        area = {corner.x, corner.y, size.x * scale, size.y * scale};
    }
    const Vector4& padding = sprite->padding;
    // The padding stays empty in proportion to the sprite: 5 of 50 pixels on the left leave out a
    // tenth of the width.
    return Part(area, padding.x / size.x, padding.y / size.y, 1 - padding.z / size.x, 1 - padding.w / size.y);
}

Vector4 Image::DrawnBorder() const {
    return ShrunkToFit(ShownSprite()->border / SpritePixelsPerUnit(), Frame()->Size());
}

void Image::AddSliced(MeshBuilder& mesh) const {
    const engine::Sprite& sprite = *ShownSprite();
    const Rect area = Frame()->LocalRect();
    const Rect outer = sprite.OuterCoordinates(), inner = sprite.InnerCoordinates();
    const Vector4 border = DrawnBorder();
    const Vector4 padding = sprite.padding / SpritePixelsPerUnit();
    // Four lines on each axis bound three columns or rows. With a width of 100, borders of 20 and
    // no padding they lie at 0, 20, 80 and 100 from the left, so the corners keep their size and
    // the middle stretches.
    const float x[] = {area.x + padding.x, area.x + border.x, area.Right() - border.z,
                       area.Right() - padding.z};
    const float y[] = {area.y + padding.y, area.y + border.y, area.Top() - border.w, area.Top() - padding.w};
    const float u[] = {outer.x, inner.x, inner.Right(), outer.Right()};
    const float v[] = {outer.y, inner.y, inner.Top(), outer.Top()};
    for (int column = 0; column < 3; ++column)
        for (int row = 0; row < 3; ++row) {
            const bool isCenter = column == 1 && row == 1;
            // Parts without extent are left out, such as the middle column when shrunken borders
            // meet, or an outer one whose padding reaches the border.
            if (x[column] >= x[column + 1] || y[row] >= y[row + 1] || (isCenter && !_fillsCenter)) continue;
            mesh.AddQuad(Rect::Between({x[column], y[row]}, {x[column + 1], y[row + 1]}), VertexColor(),
                         Rect::Between({u[column], v[row]}, {u[column + 1], v[row + 1]}));
        }
}

/// Adds the tiles from the left bottom corner on. The last ones are cut off.
void Image::AddTiled(MeshBuilder& mesh) const {
    const engine::Sprite& sprite = *ShownSprite();
    const Rect area = Frame()->LocalRect();
    const Rect uv = sprite.OuterCoordinates();
    const Vector2 size = sprite.rect.Size() / SpritePixelsPerUnit();
    // A sprite 4 units wide on a width of 1000 gets tiles of 10, so 100 of them are enough.
    const Vector2 tile(std::max(size.x, area.width / MostTiles), std::max(size.y, area.height / MostTiles));
    if (tile.x <= 0 || tile.y <= 0) return;
    for (float x = 0; x < area.width; x += tile.x)
        for (float y = 0; y < area.height; y += tile.y) {
            // A width of 25 with tiles of 10 gives parts of 10, 10 and 5; the last shows only the
            // left half of the sprite.
            const Vector2 part(std::min(tile.x, area.width - x), std::min(tile.y, area.height - y));
            mesh.AddQuad({area.x + x, area.y + y, part.x, part.y}, VertexColor(),
                         Part(uv, 0, 0, part.x / tile.x, part.y / tile.y));
        }
}

void Image::AddFilled(MeshBuilder& mesh) const {
    const engine::Sprite* sprite = ShownSprite();
    const Rect area = DrawnArea(), uv = sprite ? sprite->OuterCoordinates() : Rect{0, 0, 1, 1};
    if (_fillAmount <= 0) return;
    if (_fillMethod == engine::FillMethod::Radial) return AddFan(mesh, area, uv);
    const bool isRow = _fillMethod == engine::FillMethod::Horizontal;
    // A start that belongs to the other direction counts as left or bottom.
    const bool fromEnd = _fillStart == (isRow ? engine::FillStart::Right : engine::FillStart::Top);
    // An amount of 0.25 from the end gives 0.75 to 1. Area and texture are cut by the same
    // fractions, so the picture is uncovered and not squeezed.
    const float low = fromEnd ? 1 - _fillAmount : 0, high = fromEnd ? 1 : _fillAmount;
    const auto part = [&](const Rect& whole) {
        return isRow ? Part(whole, low, 0, high, 1) : Part(whole, 0, low, 1, high);
    };
    mesh.AddQuad(part(area), VertexColor(), part(uv));
}

/// Adds triangles around the middle, each up to the next corner of the rectangle.
void Image::AddFan(MeshBuilder& mesh, const Rect& area, const Rect& uv) const {
    const auto add = [&](const Vector2& place) {
        mesh.AddVertex(area.Position() + area.Size() * place, VertexColor(),
                       uv.Position() + uv.Size() * place);
    };
    const float turn = _fillsClockwise ? 1.0f : -1.0f;
    // The value of _fillStart is the index, so the order must match that of the FillStart enum.
    const float starts[] = {270, 90, 180, 0};  // in degrees from the top, clockwise
    const float start = starts[static_cast<int>(_fillStart)], sweep = _fillAmount * 360;
    const auto addAt = [&](float degrees) {
        const float angle = (start + turn * degrees) * ToRadians;
        // Sine is used for x and cosine for y, so that 0 points up and angles grow clockwise.
        const Vector2 way(std::sin(angle), std::cos(angle));
        // Stretches the direction to the edge of a unit square: 45 degrees reaches the corner (1,
        // 1), and 30 degrees about (0.79, 1). The add function then scales this to the real
        // rectangle, so its corners are met whatever its proportions.
        add(Vector2(0.5f, 0.5f) + way * (0.5f / std::max(std::abs(way.x), std::abs(way.y))));
    };
    // The mesh may already hold vertices, so the triangles count from here.
    const int middle = mesh.VertexCount();
    add({0.5f, 0.5f});
    addAt(0);
    // Each start is the middle of a side, so the corners follow at 45, 135, 225 and 315 degrees. A
    // quarter has points at 0, 45 and 90 and thus two triangles; a full turn has five.
    for (float corner = 45; corner < sweep; corner += 90) addAt(corner);
    addAt(sweep);
    for (int i = middle + 1; i + 1 < mesh.VertexCount(); ++i) mesh.AddTriangle(middle, i, i + 1);
}

}  // namespace engine
