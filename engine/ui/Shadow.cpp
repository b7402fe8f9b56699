#include "engine/ui/Shadow.h"

namespace engine {

namespace {
std::vector<UiVertex> triangles;  // kept, so that a rebuild needs no new memory
}

void Shadow::SetColor(const engine::Color& color) {
    _color = color;
    MarkVerticesDirty();
}

void Shadow::SetDistance(const Vector2& distance) {
    _distance = distance;
    MarkVerticesDirty();
}

void Shadow::ModifyMesh(MeshBuilder& mesh) {
    mesh.ReadTriangles(triangles);
    AddCopy(triangles, triangles.size(), _distance);
    mesh.WriteTriangles(triangles);
}

// The graphic itself is drawn last, on top of its copies.
void Shadow::AddCopy(std::vector<UiVertex>& all, size_t count, const Vector2& distance) const {
    const size_t start = all.size() - count;
    all.resize(all.size() + count);
    const Color32 color = _color.To32();
    for (size_t i = start; i < start + count; ++i) {
        UiVertex& copy = all[i];
        all[i + count] = copy;
        copy.position += distance;
        copy.color = {color.r, color.g, color.b, static_cast<uint8_t>(color.a * copy.color.a / 255)};
    }
}

void Outline::ModifyMesh(MeshBuilder& mesh) {
    constexpr float Diagonal = 0.7071f;
    constexpr Vector2 Ways[] = {{1, 0},
                                {0, 1},
                                {-1, 0},
                                {0, -1},
                                {Diagonal, Diagonal},
                                {-Diagonal, Diagonal},
                                {-Diagonal, -Diagonal},
                                {Diagonal, -Diagonal}};
    mesh.ReadTriangles(triangles);
    const size_t count = triangles.size();
    for (const Vector2& way : Ways) AddCopy(triangles, count, way * Distance());

    // The copies lie on each other. Unless they faded faster than the graphic, it would turn dark.
    const size_t copies = triangles.size() - count;
    for (size_t i = 0; i < copies; ++i) {
        const int alpha = triangles[copies + i % count].color.a;
        triangles[i].color.a = static_cast<uint8_t>(triangles[i].color.a * alpha * alpha / (255 * 255));
    }
    mesh.WriteTriangles(triangles);
}

}  // namespace engine
