/*
 * Sorts the mesh renderers of a plane by the names of their nodes and gives the painted ones a
 * common material. The list is built on creation unless it was filled before, and Load does
 * nothing while it is empty.
 */
#include "game/planes/PlaneMaterialLoader.h"

#include <algorithm>

#include "engine/core/Log.h"
#include "game/common/assets/Loader.h"

using namespace engine;

namespace {

bool IsUnpainted(std::string_view part) {
    constexpr std::string_view endings[] = {"_Cabin", "_Glass", "_HUD", "_Pilot"};
    return part == "JL" || std::ranges::any_of(endings, [&](auto ending) { return part.ends_with(ending); });
}

}  // namespace

void PlaneMaterialLoader::OnCreated() {
    if (renderers.empty()) SetRenderers();
}

void PlaneMaterialLoader::SetRenderers() {
    renderers.clear();
    for (MeshRenderer* renderer : Object()->GetAllInChildren<MeshRenderer>()) {
        const std::string& part = renderer->Object()->Name().Str();
        if (!IsUnpainted(part))
            renderers.emplace_back(renderer);
        else if (part.ends_with("_Pilot"))
            PilotRenderer = renderer;
        else if (part.ends_with("Glass"))
            GlassRenderer = renderer;
    }
    if (!Object()->Parent()) return;
    // Searches from the parent, since a part named "DB" may lie beside this object.
    for (MeshRenderer* renderer : Object()->Parent()->GetAllInChildren<MeshRenderer>())
        if (renderer->Object()->Name() == "DB") renderers.emplace_back(renderer);
}

void PlaneMaterialLoader::Load(const Text& matName, bool showPilot) {
    if (renderers.empty()) return;
    const auto paint = Loader::PlaneMaterialLoader(matName);
    // Comes before the check of the paint, so the pilot is shown or hidden even when the paint is
    // missing.
    if (PilotRenderer) PilotRenderer->SetEnabled(showPilot);
    if (!paint) return Log::Error(matName + " not exit");
    for (const auto& renderer : renderers)
        if (renderer) renderer->SetSharedMaterial(paint);
}

void PlaneMaterialLoader::DisableAllRenderers() {
    for (const auto& renderer : renderers)
        if (renderer) renderer->SetEnabled(false);
}
