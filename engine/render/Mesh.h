#pragma once

#include <cstdint>
#include <memory>
#include <vector>

#include "engine/assets/Asset.h"
#include "engine/maths/Bounds.h"
#include "engine/maths/Color.h"
#include "engine/maths/Vector2.h"
#include "engine/maths/Vector3.h"
#include "engine/threads/Prepared.h"

namespace engine {

struct MeshVertex {
    Vector3 position;
    Vector3 normal;
    Vector2 uv;
    Color32 color;
};

/// The bones that move a vertex; the weights add up to 1.
struct BoneWeights {
    uint8_t bones[4] = {};
    float weights[4] = {1, 0, 0, 0};
};

/// Indices drawn with one material.
struct MeshPart {
    uint32_t first = 0;
    uint32_t count = 0;
};

/// Triangles with their vertices; seen from the front they run clockwise. It never changes once it is in use,
/// so that workers can read it.
struct MeshShape {
    /// One without parts is drawn as one.
    MeshShape(std::vector<MeshVertex> vertices, std::vector<uint32_t> indices,
              std::vector<MeshPart> parts = {});

    std::vector<MeshVertex> vertices;
    std::vector<uint32_t> indices;
    std::vector<MeshPart> parts;
    Bounds box;
};

class Mesh;

/// Drawn in a mesh's place where nobody sees the difference.
struct CoarserMesh {
    float error;  // how far its surface strays from the finest one's
    Ref<Mesh> mesh;
};

/// What renderers draw: a shape, with simpler ones for the distance.
class Mesh : public Asset {
public:
    Mesh() : Mesh({}, {}) {}
    Mesh(std::vector<MeshVertex> vertices, std::vector<uint32_t> indices, std::vector<MeshPart> parts = {})
        : _shape(std::make_shared<MeshShape>(std::move(vertices), std::move(indices), std::move(parts))) {}

    const std::shared_ptr<const MeshShape>& Shape() const { return _shape; }
    const std::vector<MeshVertex>& Vertices() const { return _shape->vertices; }
    const std::vector<uint32_t>& Indices() const { return _shape->indices; }
    const std::vector<MeshPart>& Parts() const { return _shape->parts; }
    const Bounds& Box() const { return _shape->box; }

    /// The renderer takes over the vertices before it next draws them; their number stays.
    void SetVertices(std::vector<MeshVertex> vertices);
    int Version() const { return _version; }

    /// Skinned meshes have one entry for each vertex.
    std::vector<BoneWeights> boneWeights;
    /// These lead from the mesh into each bone at rest.
    std::vector<Matrix4> restPoses;

    /// Has the simpler shapes made that are drawn while it looks small. Not for skinned meshes.
    void Simplify();
    /// The simplest that strays no further, of those that are there.
    const Mesh& Within(float error) const;

    /// What the renderer keeps for this mesh.
    mutable std::shared_ptr<void> gpu;

private:
    std::shared_ptr<const MeshShape> _shape;
    Prepared<std::vector<CoarserMesh>> _coarser;  // from fine to coarse; all have the same parts
    int _version = 0;
};

}  // namespace engine
