#pragma once

#include "engine/maths/Rect.h"
#include "engine/render/UiMesh.h"

namespace engine {

/// Writes the mesh of a graphic. Positions are in the units of its rectangle, relative to the pivot.
class MeshBuilder {
public:
    explicit MeshBuilder(UiMesh& mesh) : _mesh(mesh) {}

    void Clear();
    int VertexCount() const { return static_cast<int>(_mesh.vertices.size()); }
    void AddVertex(const Vector3& position, const Color32& color, const Vector2& uv) {
        _mesh.vertices.push_back({position, color, uv});
    }
    void AddTriangle(int a, int b, int c);
    /// Adds the corners in the order bottom left, top left, top right, bottom right.
    void AddQuad(const Rect& area, const Color32& color, const Rect& uv);

    /// Writes the mesh as triangles with three vertices each, which is what mesh effects work on.
    void ReadTriangles(std::vector<UiVertex>& triangles) const;
    void WriteTriangles(const std::vector<UiVertex>& triangles);

private:
    UiMesh& _mesh;
};

}  // namespace engine
