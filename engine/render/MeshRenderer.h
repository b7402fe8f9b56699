#pragma once

#include <span>

#include "engine/render/Mesh.h"
#include "engine/render/ObjectRenderer.h"

namespace engine {

/// Shows a mesh. Each part has the material with the same number; when there are fewer materials, the last
/// one is used for the others.
class MeshRenderer : public ObjectRenderer {
public:
    Ref<engine::Mesh> mesh;

    Bounds Box() const override;
    void Draw(DrawList& list, const View& view) override { DrawWith(nullptr, list, view); }
    /// Draws all parts with this material; none means their own ones.
    void DrawWith(const Material* material, DrawList& list, const View& view);

protected:
    /// For each bone, the matrix from the mesh at rest to its present pose; empty for meshes without bones.
    virtual std::span<const Matrix4> Bones() { return {}; }
};

}  // namespace engine
