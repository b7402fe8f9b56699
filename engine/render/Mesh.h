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

/// Triangles with their vertices, which run clockwise when seen from the front. A shape never changes once it
/// is made, so that workers can read it.
struct MeshShape {
    /// A shape without parts is drawn as one.
    MeshShape(std::vector<MeshVertex> vertices, std::vector<uint32_t> indices,
              std::vector<MeshPart> parts = {});

    std::vector<MeshVertex> vertices;
    std::vector<uint32_t> indices;
    std::vector<MeshPart> parts;
    Bounds box;
};

class Mesh;

/// A simplified mesh that is drawn instead where nobody sees the difference.
struct CoarserMesh {
    float error;  // the largest distance of its surface from the original one
    Ref<Mesh> mesh;
};

/// A shape that is drawn, with simplified copies for the distance.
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

    /// Skinned meshes have one entry for each vertex.
    std::vector<BoneWeights> boneWeights;
    /// The matrices that lead from the mesh into each bone at rest.
    std::vector<Matrix4> restPoses;

    /// Lets the mesh have simplified copies, which are drawn while it looks small. A worker makes them at
    /// once, or as soon as the mesh is drawn if the game draws nothing yet. Not for skinned meshes.
    void Simplify();
    /// The mesh to draw: the simplest one whose surface differs by no more than this. Until the copies are
    /// made it is this one.
    const Mesh& Within(float error) const;

    /// The renderer's own data for this mesh.
    mutable std::shared_ptr<void> gpu;

private:
    void MakeCoarser() const;

    std::shared_ptr<const MeshShape> _shape;
    bool _isSimplified = false;
    mutable Prepared<std::vector<CoarserMesh>> _coarser;  // from fine to coarse
};

}  // namespace engine
