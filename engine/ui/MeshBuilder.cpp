/*
 * Fills a mesh with vertices and with indices that form triangles. Effects can read it as a plain
 * list of triangles and write it back in that form.
 */
#include "engine/ui/MeshBuilder.h"

#include <numeric>

namespace engine {

void MeshBuilder::Clear() {
    _mesh.vertices.clear();
    _mesh.indices.clear();
}

void MeshBuilder::AddTriangle(int a, int b, int c) {
    for (int vertex : {a, b, c}) _mesh.indices.push_back(static_cast<uint32_t>(vertex));
}

void MeshBuilder::AddQuad(const Rect& area, const Color32& color, const Rect& uv) {
    // Indices count from the start of the mesh, which may already hold other vertices.
    const int first = VertexCount();
    AddVertex({area.x, area.y, 0}, color, {uv.x, uv.y});
    AddVertex({area.x, area.Top(), 0}, color, {uv.x, uv.Top()});
    AddVertex({area.Right(), area.Top(), 0}, color, {uv.Right(), uv.Top()});
    AddVertex({area.Right(), area.y, 0}, color, {uv.Right(), uv.y});
    AddTriangle(first, first + 1, first + 2);
    AddTriangle(first + 2, first + 3, first);
}

// Shared corners are repeated, so a quad's four vertices become six.
void MeshBuilder::ReadTriangles(std::vector<UiVertex>& triangles) const {
    triangles.clear();
    for (uint32_t index : _mesh.indices) triangles.push_back(_mesh.vertices[index]);
}

void MeshBuilder::WriteTriangles(const std::vector<UiVertex>& triangles) {
    _mesh.vertices = triangles;
    _mesh.indices.resize(triangles.size());
    // Each vertex now belongs to one triangle corner, so the indices simply count up.
    std::iota(_mesh.indices.begin(), _mesh.indices.end(), 0u);
}

}  // namespace engine
