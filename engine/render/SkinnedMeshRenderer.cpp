#include "engine/render/SkinnedMeshRenderer.h"

#include "engine/scene/SceneObject.h"

namespace engine {

/// Bones move parts of the mesh out of its box at rest, so the box is larger by half its size on every side.
Bounds SkinnedMeshRenderer::Box() const {
    Bounds box = MeshRenderer::Box();
    box.extents = box.extents * 2;
    return box;
}

std::span<const Matrix4> SkinnedMeshRenderer::Bones() {
    _poses.resize(bones.size());
    const Matrix4 toMesh = Object()->ToWorld().Inverse();
    for (size_t i = 0; i < bones.size(); ++i) {
        if (!bones[i]) continue;
        const Matrix4 toBone = i < mesh->restPoses.size() ? mesh->restPoses[i] : Matrix4::Identity;
        _poses[i] = toMesh * bones[i]->ToWorld() * toBone;
    }
    return _poses;
}

}  // namespace engine
