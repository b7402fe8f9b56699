/*
 * Lends the subclass a pooled list of the mesh's triangles and writes it back afterwards, so that
 * rebuilding need not allocate a list each time.
 */
#include "game/ui/effects/UIBaseEffect.h"

#include "game/common/ListPool.h"

using namespace engine;

namespace Lumet::UGUI::Effects {

void UIBaseEffect::ModifyMesh(MeshBuilder& mesh) {
    using Lists = Collections::ListPool<UiVertex>;
    auto vertices = Lists::Get();
    mesh.ReadTriangles(*vertices);
    ModifyVertices(*vertices);
    mesh.WriteTriangles(*vertices);
    Lists::Recycle(std::move(vertices));
}

}  // namespace Lumet::UGUI::Effects
