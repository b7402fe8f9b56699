#pragma once

#include "engine/render/MeshRenderer.h"

namespace engine {

/// Draws the meshes below its object once more, with a material of its own: the line round them.
class OutlineRenderer : public ObjectRenderer {
public:
    Bounds Box() const override;
    void Draw(DrawList& list, const View& view) override;

private:
    const std::vector<Ref<MeshRenderer>>& Meshes() const;

    mutable std::vector<Ref<MeshRenderer>> _meshes;  // found at first use
};

}  // namespace engine
