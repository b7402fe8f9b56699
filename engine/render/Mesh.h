#pragma once

#include <cstdint>
#include <memory>
#include <vector>

#include "engine/assets/Asset.h"
#include "engine/maths/Bounds.h"
#include "engine/maths/Color.h"
#include "engine/maths/Vector2.h"
#include "engine/maths/Vector3.h"

namespace engine {

struct MeshVertex {
    Vector3 position;
    Vector3 normal;
    Vector2 uv;
    Color32 color;
};

/// The bones that move a vertex. Their weights add up to 1.
struct BoneWeights {
    uint8_t bones[4] = {};
    float weights[4] = {1, 0, 0, 0};
};

/// A range of indices that is drawn with one material.
struct MeshPart {
    uint32_t first = 0;
    uint32_t count = 0;
};

class Mesh;

/// A simplified mesh that is drawn instead where nobody sees the difference.
struct CoarserMesh {
    float error;  // the largest distance of its surface from the original one
    Ref<Mesh> mesh;
};

/// Triangles with their vertices; seen from the front they run clockwise.
class Mesh : public Asset {
public:
    Mesh() = default;
    /// A mesh without parts is drawn as one.
    Mesh(std::vector<MeshVertex> vertices, std::vector<uint32_t> indices, std::vector<MeshPart> parts = {});

    const std::vector<MeshVertex>& Vertices() const { return _vertices; }
    const std::vector<uint32_t>& Indices() const { return _indices; }
    const std::vector<MeshPart>& Parts() const { return _parts; }
    const Bounds& Box() const { return _box; }

    /// The number of vertices must stay the same. The renderer takes the new ones over before it next draws
    /// them.
    void SetVertices(std::vector<MeshVertex> vertices);
    int Version() const { return _version; }

    /// Skinned meshes have one entry for each vertex.
    std::vector<BoneWeights> boneWeights;
    /// The matrices that lead from the mesh into each bone at rest.
    std::vector<Matrix4> restPoses;

    /// From fine to coarse. All have the same parts as this mesh.
    std::vector<CoarserMesh> coarser;
    /// The simplest mesh whose surface differs by no more than this.
    const Mesh& Within(float error) const;

    /// The renderer's own data for this mesh.
    mutable std::shared_ptr<void> gpu;

private:
    void Measure();

    std::vector<MeshVertex> _vertices;
    std::vector<uint32_t> _indices;
    std::vector<MeshPart> _parts;
    Bounds _box;
    int _version = 0;
};

}  // namespace engine
