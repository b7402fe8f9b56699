/*
 * Draws an image that can be flipped, mirrored or cut to its sprite's outline, and decides which
 * touches hit it. Populate chooses between the outline, cells and the plain Image. For cells, the
 * lines of both axes are flipped if needed and split into strips, and a column crossed with a row
 * gives one quad. AddOutline and IsWithinOutline share OutlineScale, so drawing and touch place
 * the outline alike.
 */
#include "game/ui/widgets/AdvancedImage.h"

#include <array>

#include "engine/data/Format.h"

using namespace engine;

namespace UGUIExtend {

namespace {

/// One column or row of the picture. Strips without width are not drawn.
struct Strip {
    float from = 0, to = 0;
    float uvFrom = 0, uvTo = 0;
    bool isMiddle = false;
};
using Strips = std::array<Strip, 4>;

/// The places of both edges and both borders on the screen, and in the texture.
struct Lines {
    std::array<float, 4> place;
    std::array<float, 4> uv;
};

// Fills three strips; the fourth stays zero and is skipped for having no width.
Strips Plain(const Lines& lines) {
    const auto& [x, u] = lines;
    return {{{x[0], x[1], u[0], u[1]}, {x[1], x[2], u[1], u[2], true}, {x[2], x[3], u[2], u[3]}}};
}

/// The strips when the drawing is the first half. The second border is as wide as the first one.
Strips FromStart(const Lines& lines) {
    const auto& [x, u] = lines;
    // Places 0, 20, 90, 100 put the second border at 80 and the mirror axis at 50. Beyond the axis
    // the texture runs back from u[2] to u[0]; u[3] is not used.
    const float end = x[0] + x[3] - x[1], middle = (x[1] + end) / 2;
    return {{{x[0], x[1], u[0], u[1]},
             {x[1], middle, u[1], u[2], true},
             {middle, end, u[2], u[1], true},
             {end, x[3], u[1], u[0]}}};
}

/// The strips when the drawing is the second half, with its reflection below.
Strips FromEnd(const Lines& lines) {
    const auto& [y, v] = lines;
    // Places 0, 10, 70, 100 have an upper border of 30, so the lower one ends at 30 too, and the
    // axis is at 50. v[0] is not used.
    const float start = y[0] + y[3] - y[2], middle = (start + y[2]) / 2;
    return {{{y[0], start, v[3], v[2]},
             {start, middle, v[2], v[1], true},
             {middle, y[2], v[1], v[2], true},
             {y[2], y[3], v[2], v[3]}}};
}

/// Reverses the picture; borders change sides, too.
void Flip(Lines& lines) {
    // A copy, since the loop would otherwise read places it has already overwritten.
    const std::array<float, 4> place = lines.place;
    // 0, 10, 70, 100 become 0, 30, 90, 100. They still ascend, as the width test in AddCells
    // requires; only the texture coordinates run backwards.
    for (size_t i = 0; i < 4; ++i) lines.place[i] = place[0] + place[3] - place[3 - i];
    std::ranges::reverse(lines.uv);
}

bool IsWithinTriangle(const Vector2& a, const Vector2& b, const Vector2& c, const Vector2& point) {
    // Twice the signed area of the triangle from, to, point; its sign tells on which side of the
    // line the point lies.
    const auto side = [&point](const Vector2& from, const Vector2& to) {
        return (to.x - from.x) * (point.y - from.y) - (to.y - from.y) * (point.x - from.x);
    };
    const float ab = side(a, b), bc = side(b, c), ca = side(c, a);
    // The three add up to twice the area of the triangle itself. Without this test, three equal
    // corners would give 0, 0, 0 and contain any point.
    const bool hasArea = ab + bc + ca != 0;
    // Either winding is accepted, and points on an edge are inside.
    return hasArea && ((ab >= 0 && bc >= 0 && ca >= 0) || (ab <= 0 && bc <= 0 && ca <= 0));
}

}  // namespace

void AdvancedImage::OnCreated() {
    // Scales up to 1 need no child, because IsHit alone makes the area smaller.
    if (CatchesInput() && (hitScale.x > 1 || hitScale.y > 1)) CreatExpandHitArea();
}

void AdvancedImage::OnEnabled() {
    Image::OnEnabled();
    // An image hidden by Setvisible has to stay hidden when it is enabled.
    SetCulled(!_visible);
}

void AdvancedImage::Setvisible(bool visible) {
    Change(_visible, visible);
    SetCulled(!_visible);
}

/// Creates a child that can be touched. Touches that it has no use for reach this object.
void AdvancedImage::CreatExpandHitArea() {
    Rectangle* area = Rectangle::Create(Format("Expand Hit Area For ({0})", Object()->Name()), Object());
    area->Object()->SetLayer(Object()->Layer());
    area->SetPivot(Frame()->Pivot());
    // The offset from the frame's middle to its pivot: (-50, -50) for a pivot of (0, 0) and a size
    // of 100 by 100. The area thus grows about the same point from which IsHit scales.
    area->SetAnchoredPosition((Frame()->Pivot() - Vector2(0.5f, 0.5f)) * Frame()->Size());
    area->SetSizeDelta(Frame()->Size() * hitScale);
    _expandGraphic = area->Object()->Add<UGUIExtension::EmptyGraphic>();
}

void AdvancedImage::SetCatchesInput(bool catches) {
    Image::SetCatchesInput(catches);
    if (_expandGraphic) _expandGraphic->SetCatchesInput(catches);
}

bool AdvancedImage::IsHit(const Vector2& screenPoint, const Camera* camera) const {
    const auto touched = Frame()->PointAt(screenPoint, camera);
    if (!touched) return false;
    // Shrinks the touch instead of enlarging the shapes: at a scale of 2, a touch 80 from the
    // pivot counts as 40 and hits a shape that ends at 50.
    const Vector2 point = *touched / hitScale;
    if (!useSpriteHitArea && !hitArea) return Frame()->LocalRect().Contains(point);
    // With both special areas in use, a hit in either is enough.
    if (useSpriteHitArea && IsWithinOutline(point)) return true;
    if (!hitArea) return false;
    // hitArea is asked in world coordinates, so the scaled point is converted back.
    const Vector3 place = Object()->PointToWorld(point);
    return hitArea->Contains({place.x, place.y});
}

void AdvancedImage::SetNativeSize() {
    Image::SetNativeSize();
    // The sprite is only half of a mirrored picture: 100 by 40 becomes 200 by 40 when mirrored
    // horizontally.
    if (ShownSprite() && (Kind() == ImageKind::Simple || Kind() == ImageKind::Sliced))
        Frame()->SetSizeDelta(Frame()->SizeDelta() *
                              Vector2(_horizontalMirror ? 2 : 1, _verticalMirror ? 2 : 1));
}

void AdvancedImage::Populate(MeshBuilder& mesh) {
    if (!_enabledPopulateMesh) return;
    const bool isOwn = ShownSprite() && (Kind() == ImageKind::Simple || Kind() == ImageKind::Sliced);
    // Also taken without a sprite, which the code below relies on having.
    if (!isOwn) return Image::Populate(mesh);
    // Flips and mirrors are applied in AddCells, not to the outline.
    if (_useSpriteMesh && Kind() == ImageKind::Simple && !ShownSprite()->triangles.empty())
        return AddOutline(mesh);
    AddCells(mesh);
}

void AdvancedImage::AddCells(MeshBuilder& mesh) const {
    const engine::Sprite& sprite = *ShownSprite();
    const bool isSliced = Kind() == ImageKind::Sliced && HasBorder();
    const Rect area = isSliced ? Frame()->LocalRect() : DrawnArea();
    // x, y, z and w are left, bottom, right and top. With a zero border the outer strips have no
    // width, which leaves one middle strip per axis, or two where it is mirrored.
    const Vector4 border = isSliced ? DrawnBorder() : Vector4::Zero;
    const Rect outer = sprite.OuterCoordinates(), inner = isSliced ? sprite.InnerCoordinates() : outer;
    Lines x{{area.x, area.x + border.x, area.Right() - border.z, area.Right()},
            {outer.x, inner.x, inner.Right(), outer.Right()}};
    Lines y{{area.y, area.y + border.y, area.Top() - border.w, area.Top()},
            {outer.y, inner.y, inner.Top(), outer.Top()}};
    // Flipping comes before mirroring, so it decides which edge of the texture lies outside and
    // which at the mirror axis.
    if (_horizontalFlip) Flip(x);
    if (_verticalFlip) Flip(y);
    for (const Strip& column : _horizontalMirror ? FromStart(x) : Plain(x))
        for (const Strip& row : _verticalMirror ? FromEnd(y) : Plain(y)) {
            // Only a cell in the middle of both axes belongs to the center; one in the middle of a
            // single axis is part of the border.
            const bool isMiddle = column.isMiddle && row.isMiddle;
            // Also drops strips turned inside out because the borders overlap.
            if (column.from >= column.to || row.from >= row.to || (isMiddle && !FillsCenter())) continue;
            mesh.AddQuad(Rect::Between({column.from, row.from}, {column.to, row.to}), VertexColor(),
                         Rect::Between({column.uvFrom, row.uvFrom}, {column.uvTo, row.uvTo}));
        }
    if (!FillsCenter() && _fillBorders != Vector4::Zero)
        AddBorders(mesh, Rect::Between({x.place[1], y.place[1]}, {x.place[2], y.place[2]}),
                   Rect::Between({x.uv[1], y.uv[1]}, {x.uv[2], y.uv[2]}));
}

/// The bottom and top borders have the whole width, the left and right ones are between them.
void AdvancedImage::AddBorders(MeshBuilder& mesh, const Rect& area, const Rect& uv) const {
    // These are fractions of the center: 0.1 in y fills the lowest 20 of a height of 200, with the
    // lowest tenth of its texture.
    const Vector4& border = _fillBorders;
    const auto add = [&](float left, float bottom, float right, float top) {
        // A border of 0 gives no quad, nor do the sides when bottom and top together reach 1.
        if (left >= right || bottom >= top) return;
        const auto part = [&](const Rect& whole) {
            return Rect::Between(whole.Position() + whole.Size() * Vector2(left, bottom),
                                 whole.Position() + whole.Size() * Vector2(right, top));
        };
        mesh.AddQuad(part(area), VertexColor(), part(uv));
    };
    add(0, 0, 1, border.y);
    add(0, 1 - border.w, 1, 1);
    add(0, border.y, border.x, 1 - border.w);
    add(1 - border.z, border.y, 1, 1 - border.w);
}

Vector2 AdvancedImage::OutlineScale() const {
    const engine::Sprite& sprite = *ShownSprite();
    // A sprite of 200 pixels at 100 per unit is 2 units wide; a frame of 300 gives a scale of 150,
    // and 2 times 150 fills it.
    return Frame()->Size() * sprite.pixelsPerUnit / sprite.rect.Size();
}

void AdvancedImage::AddOutline(MeshBuilder& mesh) const {
    const engine::Sprite& sprite = *ShownSprite();
    const Vector2 middle = Frame()->LocalRect().Center(), scale = OutlineScale();
    // Vertices are placed around the middle of the frame, wherever its pivot is.
    for (size_t i = 0; i < sprite.vertices.size(); ++i)
        mesh.AddVertex(middle + sprite.vertices[i] * scale, VertexColor(), sprite.coordinates[i]);
    for (size_t i = 0; i + 2 < sprite.triangles.size(); i += 3)
        mesh.AddTriangle(sprite.triangles[i], sprite.triangles[i + 1], sprite.triangles[i + 2]);
}

bool AdvancedImage::IsWithinOutline(const Vector2& point) const {
    const engine::Sprite* sprite = ShownSprite();
    if (!sprite) return false;
    // Undoes the placement in AddOutline, so the point can be compared with the sprite's own
    // vertices.
    const Vector2 place = (point - Frame()->LocalRect().Center()) / OutlineScale();
    for (size_t i = 0; i + 2 < sprite->triangles.size(); i += 3) {
        const auto corner = [&](size_t number) { return sprite->vertices[sprite->triangles[i + number]]; };
        if (IsWithinTriangle(corner(0), corner(1), corner(2), place)) return true;
    }
    return false;
}

}  // namespace UGUIExtend
