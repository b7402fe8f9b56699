/*
 * Makes a mesh of four corners and two triangles centred on the object, and replaces it whole at
 * each change of size.
 */
#include "engine/render/PlateRenderer.h"

namespace engine {

void PlateRenderer::OnCreated() {
    MeshRenderer::OnCreated();
    SetSize(_size);
}

void PlateRenderer::SetSize(const Vector2& size) {
    _size = size;
    std::vector<MeshVertex> corners;
    for (const Vector2& uv : {Vector2(0, 0), Vector2(0, 1), Vector2(1, 1), Vector2(1, 0)}) {
        // For a size of 10 by 4, uv (0, 1) becomes x -5, z 2.
        const Vector2 place = (uv - Vector2::One / 2) * size;
        corners.push_back({{place.x, 0, place.y}, Vector3::Up, uv, {}});
    }
    mesh = Make<Mesh>(std::move(corners), std::vector<uint32_t>{0, 1, 2, 2, 3, 0});
}

}  // namespace engine
