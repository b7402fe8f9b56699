/*
 * Checks and measures a shape when it is made, and chooses between a mesh and its simplified
 * copies by the error allowed.
 */
#include "engine/render/Mesh.h"

#include "engine/core/Error.h"
#include "engine/render/MeshDetail.h"
#include "engine/render/Renderer.h"

namespace engine {

MeshShape::MeshShape(std::vector<MeshVertex> itsVertices, std::vector<uint32_t> itsIndices,
                     std::vector<MeshPart> itsParts)
    : vertices(std::move(itsVertices)), indices(std::move(itsIndices)), parts(std::move(itsParts)) {
    for (uint32_t index : indices)
        if (index >= vertices.size()) throw Error("a mesh has an index beyond its vertices");
    if (parts.empty()) parts.push_back({0, static_cast<uint32_t>(indices.size())});
    // Starting from a vertex keeps the origin out of the box unless the shape reaches it.
    if (!vertices.empty()) box = {vertices.front().position, {}};
    for (const MeshVertex& vertex : vertices) box.Include(vertex.position);
}

void Mesh::Simplify() {
    _isSimplified = true;
    if (Renderer::Active().IsDrawing()) MakeCoarser();
}

void Mesh::MakeCoarser() const {
    // The worker's task shares ownership of the shape, so the shape outlasts a mesh released
    // meanwhile.
    _coarser = Prepared<std::vector<CoarserMesh>>([shape = _shape] { return CoarserMeshes(*shape); });
}

const Mesh& Mesh::Within(float error) const {
    if (_isSimplified && !_coarser) MakeCoarser();
    const Mesh* best = this;
    if (_coarser.IsReady())
        for (const CoarserMesh& each : *_coarser)
            if (each.error <= error) best = each.mesh;
    return *best;
}

}  // namespace engine
