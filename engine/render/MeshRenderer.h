#pragma once

#include <span>

#include "engine/render/Mesh.h"
#include "engine/render/ObjectRenderer.h"

namespace engine {

/// Shows a mesh, each part with the material of its place; the last material serves the parts beyond it.
class MeshRenderer : public ObjectRenderer {
public:
    Ref<engine::Mesh> mesh;

    Bounds Box() const override;
    void Draw(DrawList& list, const View& view) override;

protected:
    /// From the mesh at rest to the mesh as it is now, one for each bone; none for stiff meshes.
    virtual std::span<const Matrix4> Bones() { return {}; }
};

}  // namespace engine
