#pragma once

#include <cstdint>
#include <vector>

#include "engine/maths/Matrix4.h"
#include "engine/maths/Rect.h"
#include "engine/maths/Vector2.h"
#include "engine/maths/Vector3.h"
#include "engine/render/Texture.h"

namespace engine {

class Material;

struct UiVertex {
    Vector3 position;
    Color32 color;
    Vector2 uv;
};

/// What an element of the 2D UI draws: rebuilt only when it changed, drawn in the order of the list it stands
/// in.
struct UiMesh {
    std::vector<UiVertex> vertices;
    std::vector<uint32_t> indices;
    Ref<Texture> texture;    // none draws plain colours
    Ref<Material> material;  // none is the UI's own
    int version = 0;
};

/// One element of a canvas in one frame.
struct UiDraw {
    const UiMesh* mesh;
    Matrix4 transform;
    float opacity = 1;
    bool isClipped = false;
    Rect clip;  // in canvas units, about the canvas's middle
};

}  // namespace engine
