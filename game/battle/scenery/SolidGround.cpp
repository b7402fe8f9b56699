/*
 * Goes once through the mesh renderers below the object and gives each the terrain layer, a mesh
 * collider, the mirror flag and, if set, the shared material.
 */
#include "game/battle/scenery/SolidGround.h"

#include "engine/physics/Collider.h"
#include "engine/render/MeshRenderer.h"
#include "game/common/LayerMgr.h"

using namespace engine;

void SolidGround::OnFilled() {
    for (auto* part : Object()->GetAllInChildren<MeshRenderer>(true)) {
        if (material) part->SetMaterials({material});
        part->isMirrored = isMirrored;
        part->Object()->SetLayer(LayerMgr::Layer_Terrain());
        part->Object()->Add<MeshCollider>();
    }
}
