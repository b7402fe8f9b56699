#pragma once

#include "engine/render/MeshRenderer.h"

namespace engine {

class SceneObject;

/// Shows a mesh that follows its bones, which are objects of the scene.
class SkinnedMeshRenderer : public MeshRenderer {
public:
    std::vector<Ref<SceneObject>> bones;

    Bounds Box() const override;

protected:
    std::span<const Matrix4> Bones() override;

private:
    std::vector<Matrix4> _poses;
};

}  // namespace engine
