/*
 * Hands the object's layer, and the material if one is set, to its mesh parts.
 */
#include "game/basemap/view/MapLand.h"

#include "engine/render/MeshRenderer.h"

using namespace engine;

void MapLand::OnFilled() {
    for (auto* part : Object()->GetAllInChildren<MeshRenderer>(true)) {
        if (material) part->SetMaterials({material});
        part->Object()->SetLayer(Object()->Layer());
    }
}
