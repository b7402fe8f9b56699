#pragma once

#include "engine/render/Mesh.h"
#include "engine/render/ObjectRenderer.h"

namespace engine {

/// Shows a mesh, each part with the material of its place; the last material serves the parts beyond it.
class MeshRenderer : public ObjectRenderer {
public:
    Ref<engine::Mesh> mesh;

    Bounds Box() const override;
    void Draw(DrawList& list, const View& view) override;
};

}  // namespace engine
