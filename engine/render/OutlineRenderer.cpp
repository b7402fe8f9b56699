/*
 * Draws the chosen meshes below the object again with the outline's material. The choice is made
 * once in Meshes and kept, so meshes added later are not noticed.
 */
#include "engine/render/OutlineRenderer.h"

#include "engine/render/DrawList.h"
#include "engine/render/View.h"
#include "engine/scene/SceneObject.h"

namespace engine {

/// The first mesh is the body. Its small parts would add nothing to the line.
const std::vector<Ref<MeshRenderer>>& OutlineRenderer::Meshes() const {
    // Compared with the body's length, in each mesh's own space without the object's scale: beside
    // a body of 2, a part of 0.7 is left out and one of 0.9 is kept.
    constexpr float Small = 0.4f;
    const auto size = [](const MeshRenderer& part) {
        return part.mesh ? part.mesh->Box().extents.Length() : 0;
    };
    if (_meshes.empty())
        for (MeshRenderer* part : Object()->GetAllInChildren<MeshRenderer>())
            if (_meshes.empty() || size(*part) > Small * size(*_meshes.front())) _meshes.emplace_back(part);
    return _meshes;
}

Bounds OutlineRenderer::Box() const {
    const auto& meshes = Meshes();
    return !meshes.empty() && meshes.front() ? meshes.front()->Box() : Bounds{Object()->Position(), {}};
}

void OutlineRenderer::Draw(DrawList& list, const View& view) {
    const Material* material = SharedMaterial();
    if (!material) return;
    for (const auto& renderer : Meshes())
        if (renderer && renderer->IsRunning()) renderer->DrawWith(material, list, view);
}

}  // namespace engine
