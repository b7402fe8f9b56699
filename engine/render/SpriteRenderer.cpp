/*
 * Draws a sprite as a single textured quad around its object's origin. Box and Draw both take the
 * size from SizeOf, so the bounds and the drawn corners agree.
 */
#include "engine/render/SpriteRenderer.h"

#include "engine/render/DrawList.h"
#include "engine/render/View.h"
#include "engine/scene/SceneObject.h"

namespace engine {

namespace {
Vector2 SizeOf(const Sprite* sprite) {
    // Zero or negative pixelsPerUnit counts as no size, so the division below is never by zero.
    if (!sprite || sprite->pixelsPerUnit <= 0) return {};
    // A rect of 200 by 100 pixels at 100 pixels per unit gives 2 by 1 units.
    return {sprite->rect.width / sprite->pixelsPerUnit, sprite->rect.height / sprite->pixelsPerUnit};
}
}  // namespace

Bounds SpriteRenderer::Box() const {
    const Vector2 size = SizeOf(sprite);
    return Bounds{{}, size * 0.5f}.Transformed(Object()->ToWorld());
}

void SpriteRenderer::Draw(DrawList& list, const View& view) {
    if (!sprite || !sprite->texture || color.a <= 0) return;
    const Matrix4& toWorld = Object()->ToWorld();
    const Vector2 half = SizeOf(sprite) * 0.5f;
    const Rect& rect = sprite->rect;
    const auto width = static_cast<float>(sprite->texture->Width());
    const auto height = static_cast<float>(sprite->texture->Height());
    // Texture coordinates are fractions of the whole texture: x = 64 and width = 32 in a texture
    // 256 wide give 0.25 to 0.375.
    const float left = rect.x / width, right = (rect.x + rect.width) / width;
    const float bottom = rect.y / height, top = (rect.y + rect.height) / height;

    auto corners = list.AddQuads(MaterialOr("sprite"), sprite->texture, 1, Object()->Layer(),
                                 view.DistanceTo(toWorld.Position()));
    const Color32 tint = color.To32();
    corners[0] = {toWorld.Point({-half.x, -half.y, 0}), tint, {left, bottom}};
    corners[1] = {toWorld.Point({-half.x, half.y, 0}), tint, {left, top}};
    corners[2] = {toWorld.Point({half.x, half.y, 0}), tint, {right, top}};
    corners[3] = {toWorld.Point({half.x, -half.y, 0}), tint, {right, bottom}};
}

}  // namespace engine
