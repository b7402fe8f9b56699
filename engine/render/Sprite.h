#pragma once

#include "engine/maths/Rect.h"
#include "engine/maths/Vector2.h"
#include "engine/maths/Vector4.h"
#include "engine/render/Texture.h"

namespace engine {

/// A picture inside a texture. Border and padding are left, bottom, right, top, in pixels.
class Sprite : public Asset {
public:
    Ref<Texture> texture;
    Rect rect;  // in the texture, in pixels from its bottom left
    Vector4 border;
    Vector4 padding;
    float pixelsPerUnit = 100;

    /// So the common picture goes, too, once nobody shows any of its sprites.
    bool CanBeReleased() const override { return true; }

    /// The part that is drawn, without the padding, and the part inside the border, in coordinates from 0 to
    /// 1 in the texture.
    Rect OuterCoordinates() const { return Coordinates(padding); }
    Rect InnerCoordinates() const { return Coordinates(border); }

    // The outline: positions relative to the middle, coordinates in the texture, and three indices for each
    // triangle.
    std::vector<Vector2> vertices;
    std::vector<Vector2> coordinates;
    std::vector<uint16_t> triangles;

private:
    Rect Coordinates(const Vector4& inset) const {
        if (!texture) return {0, 0, 1, 1};
        const Vector2 size(static_cast<float>(texture->Width()), static_cast<float>(texture->Height()));
        return Rect::Between(Vector2(rect.x + inset.x, rect.y + inset.y) / size,
                             Vector2(rect.Right() - inset.z, rect.Top() - inset.w) / size);
    }
};

}  // namespace engine
