/*
 * Picks a version of the mesh that suits the view's allowed error and adds one draw item for each
 * of its parts.
 */
#include "engine/render/MeshRenderer.h"

#include "engine/render/DrawList.h"
#include "engine/render/View.h"
#include "engine/scene/SceneObject.h"

namespace engine {

Bounds MeshRenderer::Box() const {
    const Matrix4& toWorld = Object()->ToWorld();
    return mesh ? mesh->Box().Transformed(toWorld) : Bounds{toWorld.Position(), {}};
}

void MeshRenderer::DrawWith(const Material* material, DrawList& list, const View& view) {
    if (!mesh) return;
    const Bounds box = Box();
    const float error = view.AllowedError(box);
    // Twice the extents' length is the box's diagonal; a mesh smaller than the allowed error is
    // left out.
    if (box.extents.Length() * 2 < error) return;
    DrawItem item;
    item.toWorld = Object()->ToWorld();
    // The error is a length in the world, while the mesh is measured in its own space: 0.1 at
    // scale 2 leaves 0.05.
    const Mesh& drawn = mesh->Within(error / item.toWorld.LargestScale());
    item.mesh = &drawn;
    item.bones = Bones();
    item.layer = Object()->Layer();
    const float distance = view.DistanceTo(box.center);
    for (size_t part = 0; part < drawn.Parts().size(); ++part) {
        item.first = drawn.Parts()[part].first;
        item.count = drawn.Parts()[part].count;
        item.material = material ? material : SharedMaterial(part);
        if (!item.material) item.material = &MaterialOr("lit");
        list.Add(item, distance);
    }
}

}  // namespace engine
