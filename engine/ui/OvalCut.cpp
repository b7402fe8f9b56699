#include "engine/ui/OvalCut.h"

namespace engine {

namespace {
constexpr int Sides = 48;
}

// The first two triangles are the picture. Their corners give the range of positions and coordinates.
void OvalCut::ModifyMesh(MeshBuilder& mesh) {
    static std::vector<UiVertex> corners;
    mesh.ReadTriangles(corners);
    if (corners.size() < 6) return;
    const UiVertex low = corners[0], high = corners[2];
    mesh.Clear();
    const auto add = [&](const Vector2& place) {
        const Vector3 size = high.position - low.position;
        mesh.AddVertex(low.position + Vector3(size.x * place.x, size.y * place.y, 0), low.color,
                       low.uv + (high.uv - low.uv) * place);
    };
    add({0.5f, 0.5f});
    for (int i = 0; i <= Sides; ++i) {
        const float angle = 2 * Pi * static_cast<float>(i) / Sides;
        add({0.5f + 0.5f * std::sin(angle), 0.5f + 0.5f * std::cos(angle)});
        if (i > 0) mesh.AddTriangle(0, i, i + 1);
    }
}

}  // namespace engine
