#pragma once

#include <cstdint>
#include <vector>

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

/// The mesh of an element of the 2D UI. It is built again only when the element has changed.
struct UiMesh {
    std::vector<UiVertex> vertices;
    std::vector<uint32_t> indices;
    Ref<Texture> texture;    // without one the mesh has plain colours
    Ref<Material> material;  // by default the UI's own material
    int version = 0;
};

}  // namespace engine
