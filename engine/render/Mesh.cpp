#include "engine/render/Mesh.h"

#include "engine/core/Error.h"

namespace engine {

Mesh::Mesh(std::vector<MeshVertex> vertices, std::vector<uint32_t> indices, std::vector<MeshPart> parts)
    : _vertices(std::move(vertices)), _indices(std::move(indices)), _parts(std::move(parts)) {
    for (uint32_t index : _indices)
        if (index >= _vertices.size()) throw Error("a mesh has an index beyond its vertices");
    if (_parts.empty()) _parts.push_back({0, static_cast<uint32_t>(_indices.size())});
    Measure();
}

const Mesh& Mesh::Within(float error) const {
    const Mesh* best = this;
    for (const CoarserMesh& each : coarser)
        if (each.error <= error) best = each.mesh;
    return *best;
}

void Mesh::SetVertices(std::vector<MeshVertex> vertices) {
    if (vertices.size() != _vertices.size()) throw Error("a mesh keeps its number of vertices");
    _vertices = std::move(vertices);
    ++_version;
    coarser.clear();
    Measure();
}

void Mesh::Measure() {
    if (_vertices.empty()) return;
    _box = {_vertices.front().position, {}};
    for (const MeshVertex& vertex : _vertices) _box.Include(vertex.position);
}

}  // namespace engine
