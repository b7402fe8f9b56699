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

    // The outline: positions in units about the middle, coordinates in the texture, three indices a triangle.
    std::vector<Vector2> vertices;
    std::vector<Vector2> coordinates;
    std::vector<uint16_t> triangles;
};

}  // namespace engine
