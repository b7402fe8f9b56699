/*
 * Fits a model into the rig in two passes. PositionPlane moves the rig's lights and mounts to the
 * markers of the same names and deletes those markers; AddOther then goes through the model's
 * direct children, gives them materials by their names and hands the petals to TailpipeControl.
 */
#include "game/battle/workbench/PositionObject.h"

#include "engine/core/Log.h"
#include "engine/data/Texts.h"
#include "engine/render/MeshRenderer.h"
#include "game/battle/flight/effects/TailpipeControl.h"

using namespace engine;

namespace {

// Takes null, and objects without a renderer, and does nothing for them.
void Paint(const SceneObject* part, Material* material) {
    if (auto* renderer = part ? part->Get<MeshRenderer>() : nullptr) renderer->SetSharedMaterial(material);
}

/// The nozzle's petal of this name; none when the name says nothing.
Ref<SceneObject>* PetalOf(TailpipeControl& nozzles, const std::string& name) {
    // The first match wins, so the marks with a letter must come before the bare digits: "VN_R2"
    // would otherwise match "2" and end up as l2. A digit without a side counts as left.
    const std::pair<const char*, Ref<SceneObject>*> petals[] = {
        {"L1", &nozzles.l1}, {"L2", &nozzles.l2}, {"L3", &nozzles.l3},
        {"R1", &nozzles.r1}, {"R2", &nozzles.r2}, {"R3", &nozzles.r3},
        {"1", &nozzles.l1},  {"2", &nozzles.l2},  {"3", &nozzles.l3}};
    for (const auto& [mark, petal] : petals)
        if (name.find(mark) != name.npos) return petal;
    return nullptr;
}

}  // namespace

void PositionObject::PositionPlane() {
    if (!Airframe) return;
    const auto move = [this](const char* part, const SceneObject& marker) {
        if (auto* own = Object()->Find(part)) own->SetPosition(marker.Position());
    };
    for (const char* name : {"TL", "TR", "ML0", "MR0", "ML1", "MR1"}) {
        SceneObject* marker = Airframe->Find(name);
        // A model may lack a marker: the rig's part then stays where it is, and the rest goes on.
        // A second run on the same model logs all six, as their markers are gone.
        if (!marker) {
            Log::Error(std::string(name) + " is null");
            continue;
        }
        move(name, *marker);
        if (marker->Name() == "TL") move("wingLightRed", *marker);
        if (marker->Name() == "TR") move("wingLightGreen", *marker);
        marker->DestroyNow();
    }
    AddOther();
    Airframe->SetName("Airframe");
}

// Airframe must be set, which PositionPlane checks before it calls this.
void PositionObject::AddOther() {
    for (const auto& part : Airframe->Children()) {
        const std::string& name = part->Name().Str();
        const auto has = [&](const char* mark) { return name.find(mark) != name.npos; };
        // Ignores case, unlike the marks below, and ends the matter for landing gear.
        if (ToUpper(name).Str().starts_with("LZ")) {
            Paint(part, lzMat);
            continue;
        }
        SceneObject* inner = part->ChildCount() > 0 ? part->Child(0) : nullptr;
        // A part without a renderer of its own passes the paint on to its first child.
        if (has("Tail") || has("Wing")) Paint(part->Get<MeshRenderer>() ? part.Get() : inner, planeMat);
        if (!has("VN") || !inner) continue;
        // Added at the first nozzle part that has a child, then reused for the others.
        auto* nozzles = Airframe->Get<TailpipeControl>();
        if (!nozzles) nozzles = Airframe->Add<TailpipeControl>();
        if (auto* petal = PetalOf(*nozzles, name)) {
            *petal = inner;
            Paint(inner, planeMat);
        }
    }
}
